import { get, post } from '@/request'

// The daily sign-in.

/** One day of the cycle and what it gives. */
export interface SignDay { title: string, integral: number, is_sgin: boolean }
export interface SignRecord { title: string, createDay: string, number: number }

export interface SignSummary {
  /** The user's points. */
  integral: number | string
  sumSignDay: number
  /** Days reached in the present cycle. */
  signNum: number
  isDaySign: boolean
}

export const getUserSignConfig = () => get<SignDay[]>('user/sign/config')
export const postSignUser = (wanted: { all: 0 | 1, integral: 0 | 1, sign: 0 | 1 }) => post<SignSummary>('user/sign/user', wanted)
export const getSignList = (query: { page: number, limit: number }) => get<{ list: SignRecord[] }>('user/sign/list', query)
export const getSignMonthList = (query: { page: number, limit: number }) =>
  get<{ list: { month: string, list: SignRecord[] }[] }>('user/sign/month', query)
/** Signs in for today. */
export const setSignIntegral = () => get<{ integral: number }>('user/sign/integral')

// All points.

interface PointsSummary { integral?: number, sumIntegral?: number, deductionIntegral?: number, frozenIntegral?: number }
/** `type` 1 was earned, any other spent. */
export interface PointsRecord { title: string, updateTime: string, type: number, integral: number }

export const postIntegralUser = () => get<PointsSummary>('integral/user')
export const getIntegralList = (query: { page: number, limit: number }) => get<{ list: PointsRecord[] }>('integral/list', query)

/** Whether the new check-in page is open, as the text "true". */
export const getSignSwitch = () => get<string>('sign/monopoly/switch')
