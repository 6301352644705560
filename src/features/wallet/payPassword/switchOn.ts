import type { VerifyAnswer } from '@/modules/paySecurity/verification'
import { $t } from '@/locale'
import { currentUid } from '@/modules/paySecurity/biometric'
import { enroll } from '@/modules/paySecurity/credential'
import { showSecurityError } from '@/modules/paySecurity/errors'
import { reportBioSwitch } from '@/modules/paySecurity/verification'

/** Switches biometric payment on once the user has proved who he is. Tells whether it is on; a failure has been shown. */
export async function switchOnBiometric(prove: () => Promise<VerifyAnswer>, sourcePage: string): Promise<boolean> {
  try {
    const proof = await prove()
    if (proof.status !== 'authorized')
      return false
    await enroll(currentUid(), proof.token)
    reportBioSwitch('开启', sourcePage, '成功')
    return true
  }
  catch (error) {
    reportBioSwitch('开启', sourcePage, '失败')
    showSecurityError(error, $t('user_pay_pwd.bioOpenFail'))
    return false
  }
}
