import type { CheckInHome, CheckInReward, CheckInTask, Roll, SignInResult, Streak } from '@/domain/activities/checkIn'
import { get, post } from '@/request'

export const monopolyhome = () => get<CheckInHome>('sign/monopoly/index')
export const monopolySign = () => post<SignInResult>('sign/monopoly/sign')
/** For a month like "2026-01". */
export const monopolyCalendar = (month: string) => get<Streak & { signedDays: string[] }>('sign/monopoly/calendar', { month })
export const monopolyRoll = () => post<Roll>('sign/monopoly/roll')

/** Both of the last seven days. */
export const monopolyReward = () => get<CheckInReward[]>('sign/monopoly/reward/list')
export const monopolyTask = () => get<CheckInTask[]>('sign/monopoly/task/list')
export const monopolyTaskAnswer = (answer: { userTaskId: number, submitAnswer: string }) =>
  post<Pick<CheckInTask, 'submitAnswer' | 'correctAnswer' | 'isCorrect'>>('sign/monopoly/task/answer', answer)

export type ReminderStatus = 'OPEN' | 'CLOSE'
export interface ReminderConfig { appReminderStatus?: ReminderStatus, miniProgramReminderStatus?: ReminderStatus }

export const getSignReminderConfig = () => get<ReminderConfig>('sign/monopoly/reminder/config')
export const setSignConfig = (status: ReminderStatus) => post('sign/monopoly/reminder/status', { reminderType: 'APP', status })
