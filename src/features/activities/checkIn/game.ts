/*
 * Runs the daily sign-in and the wheel on top of one loaded home record, and passes each result to
 * the page as a popup. Whenever home data arrives, synchronous watchers apply its skin and start a
 * sign-in if today has none. A roll asks the service first, then turns the wheel, walks the piece
 * cell by cell and writes the reached cell back into home. While it runs, the rolling cell
 * overrides the service's position and makes further rolls bounce off.
 */
import type { CheckInHome, CheckInReward, CheckInTask, Roll, SignInResult } from '@/domain/activities/checkIn'
import type { Skin } from '@/store/checkInSkin'
import { computed, reactive, ref, watch } from 'vue'
import { monopolyhome, monopolyReward, monopolyRoll, monopolySign } from '@/api/checkIn'
import { useLoad } from '@/composables/loading/load'
import { withRecheck } from '@/composables/loading/recheck'
import { useAction } from '@/composables/ui/action'
import { alert } from '@/composables/ui/dialogs'
import { nextCell, wheelAngle } from '@/domain/activities/board'
import { isOutOfStep, outcomeOf, signInFrom } from '@/domain/activities/checkIn'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorMessage, mayBeDone, showError } from '@/request/error'
import { useCheckInSkin } from '@/store/checkInSkin'
import { pointReport } from '@/tracking/pointReport'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { usePause } from '../timers'

export type Popup
  = | { mode: 'encourage' | 'reminder' }
    | { mode: 'congrats', reward: CheckInReward }
    | { mode: 'checkIn', result: SignInResult }
    | { mode: 'task' | 'answer' | 'correct' | 'error' | 'review', task: CheckInTask, reward?: CheckInReward }

/**
 * Milliseconds between the service's answer to a roll and the first step of the piece.
 */
const spinTime = 5000

/** The board, the wheel and the daily sign-in. `show` opens what follows from them. */
export function useGame(show: (popup: Popup) => void) {
  const pause = usePause()
  const { run: attempt } = useAction()
  const home = useLoad(monopolyhome, { immediate: false, silent: true })
  /** Where the piece is shown during a roll; otherwise it stands where the service has it. */
  const rollingCell = ref<number>()
  const cell = computed(() => rollingCell.value ?? home.data?.currentGridNo ?? 0)
  const isRolling = computed(() => rollingCell.value !== undefined)
  const hop = ref<'jumping' | 'landing'>()
  const angle = ref(0)

  // Gives a falsy value while today is unsigned, otherwise a result rebuilt from the home and the
  // rewards. A failed reward query counts as an empty list, so it can't hide a sign-in that did
  // happen.
  async function findSignIn() {
    const game = await monopolyhome()
    return game.todaySigned && signInFrom(game, await monopolyReward().catch(() => []), Date.now())
  }

  async function signIn() {
    try {
      show({ mode: 'checkIn', result: await withRecheck(monopolySign, findSignIn) })
      pointReport.event('checkIn_sign_签到成功')
    }
    catch (error) {
      showError(error)
    }
    // Reached after a failure too, since the catch above ends the error there.
    await home.reload()
  }

  // A step takes 400 ms, so a roll of 3 walks for 1.2 seconds. Since the cell follows the rolling
  // cell, each pass starts from where the last one ended.
  async function move(steps: number) {
    for (let step = 0; step < steps; step++) {
      rollingCell.value = nextCell(cell.value)
      hop.value = 'jumping'
      await pause(300)
      hop.value = 'landing'
      await pause(100)
    }
  }

  function tell(roll: Roll) {
    const mode = outcomeOf(roll)
    // The roll's own first reward goes before that of its task.
    const reward = roll.rewards?.[0] ?? roll.task?.rewards?.[0]
    if (mode === 'task' || mode === 'answer') {
      pointReport.event(mode === 'task' ? 'checkIn_task_签到任务触发' : 'checkIn_answer_签到答题触发')
      show({ mode, task: roll.task!, reward })
    }
    else {
      show(reward ? { mode: 'congrats', reward } : { mode: 'encourage' })
    }
    // Not awaited, so the roll ends and the popup stands without waiting for the fresh home.
    if (roll.task || reward?.rewardTypeCode === 'DICE_CHANCE')
      home.reload()
  }

  async function play(game: CheckInHome) {
    const roll = await monopolyRoll()
    // Counted down here only once the service has answered; a call that fails leaves the number as
    // it was.
    game.diceChance--
    // A point of 0, or one that is no number, turns the wheel as a 1 would.
    angle.value = wheelAngle(angle.value, Number(roll.dicePoint) || 1)
    await pause(spinTime)
    pointReport.event('checkIn_roll_签到转盘触发')
    // Compared before the piece moves. On a mismatch nothing is walked or told, and the reloaded
    // home gives the position.
    if (isOutOfStep(roll, cell.value, game.monopolyActivityId)) {
      await alert({ title: '提示', text: $t('checkIn.rollWarning'), confirmText: '确认刷新' })
      return void await home.reload()
    }
    await move(Number(roll.dicePoint))
    // Must come before the rolling cell is cleared: a piece that started on cell 4 would otherwise
    // jump back there after its walk.
    home.data!.currentGridNo = cell.value
    tell(roll)
  }

  async function recover(game: CheckInHome, error: unknown) {
    // The refusal is known only by this word in its message. Zero chances then let the next try be
    // turned down without a call.
    if (errorMessage(error).includes('次数')) {
      game.diceChance = 0
      return tw($t('checkIn.notEnoughDraws'))
    }
    showError(error)
    // The service may have rolled all the same.
    if (mayBeDone(error))
      await home.reload()
  }

  /** Whether the user may do something else, which he is told when he may not. */
  function isIdle(): boolean {
    if (isRolling.value)
      tw($t('checkIn.drawingInProgress'))
    return !isRolling.value
  }

  async function roll() {
    const game = home.data
    if (!game || !isIdle())
      return
    if (game.diceChance <= 0)
      return tw($t('checkIn.notEnoughDraws'))
    rollingCell.value = cell.value
    await play(game).catch(error => recover(game, error))
    rollingCell.value = undefined
  }

  // The skin comes as JSON text; if it doesn't parse to a record, the present skin stays.
  watch(() => home.data?.pageConfig, (text) => {
    const skin = parseJson(text)
    if (isRecord(skin))
      useCheckInSkin().applySkin(skin as Skin)
  }, { flush: 'sync' })
  // At once, so that what a sign-in itself loads finds it still running.
  watch(() => home.data, game => game && !game.todaySigned && attempt(signIn), { flush: 'sync' })
  return reactive({ home, cell, hop, angle, isRolling, isIdle, roll })
}
