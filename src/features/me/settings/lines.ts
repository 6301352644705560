import type { NetworkLine, TransferLine } from '@/config/storageKeys'
import { setDebugCustomDomain } from '@/config/configs'
import { sandboxHost } from '@/config/hosts'
import { getManualDomainByMode, getTransferDomainByMode, setNetworkLineMode, setTransferLineMode } from '@/config/lines'
import { useSetting } from '@/store/setting'

/** A client that was built for the stand-in service has no other, whichever line it takes. */
export const hostOfLine = (line: NetworkLine) => sandboxHost || getManualDomainByMode(line)

/** Calls take the line from now on. */
export function takeNetworkLine(line: NetworkLine) {
  setNetworkLineMode(line)
  setDebugCustomDomain(hostOfLine(line))
  uni.$emit('devTools_refreshEnvTag')
}

export function takeTransferLine(line: TransferLine) {
  setTransferLineMode(line)
  useSetting().setData({ transferDomain: getTransferDomainByMode(line) })
}

/** A secure host by its name alone. */
export const isCustomLine = (host: string) => /^https:\/\/[a-z\d.-]+\.[a-z]{2,}$/i.test(host)
