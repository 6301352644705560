const clients: Partial<Record<string, string>> = {
  other: 'H5',
  other_en: '英文版H5(Mondrel)',
  ios_cn: '苹果大陆版',
  ios_other: '苹果繁体版',
  android_cn: '安卓大陆版',
  android_other: '安卓繁体版',
  android_en: '安卓英文版(Mondrel)',
  ios_en: '苹果英文版(Mondrel)',
}

interface Customer {
  /** Nothing for a guest. */
  userCode?: string
  appPlatform: string
  appVersion: number | string
}

/** What the staff reads of a customer when a chat begins: "会员ID123|安卓大陆版|v40031|来源_…". */
export const customerMemo = ({ userCode, appPlatform, appVersion }: Customer, message = '') => [
  userCode === undefined ? '未登录' : `会员ID${userCode}`,
  clients[appPlatform] ?? '来源未知',
  appVersion ? `v${appVersion}` : '未知版本',
  message,
].join('|')
