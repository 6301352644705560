import type { NetworkLine, TransferLine } from './storageKeys'
import { PROD_CN_API, PROD_COM_API, PROD_COM_API_Q, TRANSFER_DOMAIN_A, TRANSFER_DOMAIN_B } from './hosts'
import { getStorageSync, safeSetStorageSync } from './storage'

/** The roads to the service that the user can choose from, and where each leads. */
const networkLines: Record<NetworkLine, string> = { 1: PROD_CN_API, 2: PROD_COM_API, 3: PROD_COM_API_Q }
const transferLines: Record<TransferLine, string> = { a: TRANSFER_DOMAIN_A, b: TRANSFER_DOMAIN_B }

const normalizeNetworkLineMode = (value: unknown): NetworkLine =>
  (['2', '3'] as const).find(line => line === String(value)) ?? '1'

export const getNetworkLineMode = () => normalizeNetworkLineMode(getStorageSync('network_line_mode'))

export function setNetworkLineMode(value: unknown): NetworkLine {
  const line = normalizeNetworkLineMode(value)
  safeSetStorageSync('network_line_mode', line)
  return line
}

/** Puts a line into storage where none, or none that exists, is stored. */
export function ensureDefaultNetworkLineMode(): NetworkLine {
  const line = getNetworkLineMode()
  return getStorageSync('network_line_mode') === line ? line : setNetworkLineMode(line)
}

export const getManualDomainByMode = (line: unknown = getNetworkLineMode()) => networkLines[normalizeNetworkLineMode(line)]

export const getManualModeByDomain = (host: string): NetworkLine | null =>
  (Object.keys(networkLines) as NetworkLine[]).find(line => networkLines[line] === host) ?? null

const normalizeTransferLineMode = (value: unknown): TransferLine => value === 'b' ? 'b' : 'a'

const getTransferLineModeRaw = () => getStorageSync('transfer_line_mode')

export const getTransferLineMode = () => normalizeTransferLineMode(getTransferLineModeRaw())

export function setTransferLineMode(value: unknown): TransferLine {
  const line = normalizeTransferLineMode(value)
  safeSetStorageSync('transfer_line_mode', line)
  return line
}

export const getTransferDomainByMode = (line: unknown = getTransferLineMode()) => transferLines[normalizeTransferLineMode(line)]

/** Whether the user chose the forwarding line; the service may not change it then. */
export const hasManualTransferLine = () => ['a', 'b'].includes(getTransferLineModeRaw())
