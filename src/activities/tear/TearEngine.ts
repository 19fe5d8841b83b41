import {createStore} from 'zustand'
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import {Cues} from '../toy/Cues.ts'
import {setShown} from '../toy/setShown.ts'
import {Hand} from './hand/Hand.ts'
import {type Dealt, deal, type TearPools} from './labels/deal.ts'
import {STAGE_W} from './places.ts'
import {RoundCourse} from './RoundCourse.ts'
import {LATE, TearHost} from './TearHost.ts'
import {TearRound} from './TearRound.ts'

type TearExpression = 'mad' | 'flat' | 'smile' | 'calm' | 'wince' | 'dizzy'

/** What the screen around the toy shows of its state. */
type TearStatus = {
  /** Counts the rounds. 0 until the stage has its size. */
  round: number
  /** Which word describes the progress: untouched, under way, almost clean or done. */
  word: 0 | 1 | 2 | 3
  pct: number
  /** Labels on the toy. */
  left: number
  /** Labels left on the floor once it is the wind's turn, and whether it blows. */
  floor: number | undefined
  windy: boolean
  started: boolean
  stamped: boolean
  canWrite: boolean
  customs: number
}

/** A round, what the fingers do in it, and what it does by itself. */
type Play = Readonly<{round: TearRound; hand: Hand; course: RoundCourse}>

const NEXT_ROUND = 1800

/**
 * A toy covered in labels, and everything that can be done to it. `Hand` decides what the fingers do; `TearRound` has
 * the toy and its labels. Lengths are in the toy's own units. Times are in ms, but speeds are per second and time
 * steps, `dt`, in seconds.
 */
export class TearEngine {
  private readonly host = new TearHost()
  readonly cues = this.host.cues
  /** Called whenever the toy looks different, with the time of the frame. */
  readonly drawn = new Cues<number>()
  readonly view = createStore<TearStatus>(() => ({
    round: 0,
    word: 0,
    pct: 0,
    left: 0,
    floor: undefined,
    windy: false,
    started: false,
    stamped: false,
    canWrite: false,
    customs: 0,
  }))

  /** Pixels per unit. */
  scale = 1
  /** How high the stage is. */
  height = 0
  private play: Play | undefined
  private framedAt: number | undefined
  private moves = false
  /** The user is writing a label. The round doesn't end meanwhile. */
  private writing = false

  /** With `unlimited`, the next round comes by itself. */
  constructor(
    private pools: TearPools,
    readonly unlimited = false,
  ) {}

  // The round

  get round() {
    return this.play?.round
  }

  get hand() {
    return this.play?.hand
  }

  setStage(widthPx: number, heightPx: number) {
    if (widthPx < 50 || heightPx < 50) return
    this.scale = widthPx / STAGE_W
    this.height = heightPx / this.scale
    if (!this.round) return this.newRound()
    this.round.setH(this.height, this.framedAt !== undefined)
    this.host.redraw()
  }

  setPools(pools: TearPools) {
    if (pools === this.pools) return
    this.pools = pools
    if (this.play && this.play.course.stampedAt === undefined) this.dealAgain(this.play.round)
  }

  /** Deals the same round again, with the words of the new language. */
  private dealAgain({dealt, customs, pendingCustom}: TearRound) {
    const texts = pendingCustom ? [...customs, pendingCustom] : customs
    this.begin(deal(this.host, this.height, this.pools, dealt.seed, dealt.glues), texts)
  }

  newRound() {
    this.begin(deal(this.host, this.height, this.pools, Math.floor(Math.random() * 1e9)))
  }

  private begin(dealt: Dealt, customs?: readonly string[]) {
    const {host, view} = this
    host.forgetTips()
    const round = new TearRound(host, dealt, this.height, customs)
    const hand = new Hand(round)
    this.play = {round, hand, course: new RoundCourse(round, hand)}
    view.setState({round: view.getState().round + 1})
    host.redraw()
    this.syncChrome()
  }

  /** Call when the user begins or stops writing a label. Whoever begins lets go of the toy. */
  setWriting(writing: boolean) {
    this.writing = writing
    if (writing) this.cancelAll()
  }

  /** Sticks a label with the user's own words onto the toy. */
  stick(text: string) {
    this.round?.stick(text)
    this.syncChrome()
  }

  // Fingers

  down(finger: Finger) {
    this.up(finger)
    this.hand?.down(finger)
    this.syncChrome()
  }

  move(finger: Finger) {
    this.host.setTime(finger.time)
    this.hand?.move(finger)
  }

  up({id, time}: Finger) {
    this.host.setTime(time)
    this.hand?.up(id)
    this.syncChrome()
  }

  cancelAll() {
    this.hand?.cancelAll()
    this.syncChrome()
  }

  // How it looks

  /** Time of the last touch or frame. */
  get now() {
    return this.host.now
  }

  private syncChrome() {
    const {play, view} = this
    if (!play) return
    const {round, course} = play
    setShown(view, {
      ...this.status(play),
      round: view.getState().round,
      started: round.started,
      stamped: course.stampedAt !== undefined,
      canWrite: round.canWrite,
      customs: round.customs.length,
    })
  }

  private status({round, course}: Play) {
    const {wind, residues, removed, labelsLeft: left, sides} = round
    if (wind.runs) {
      const floor = wind.left()
      const pct = Math.round(((wind.total - floor) / wind.total) * 100)
      return {word: 0 as const, pct, left: 0, floor, windy: wind.tor.P > 0.05}
    }
    const unclean = residues.filter(({clean}) => clean === undefined)
    const strong = sides.flatMap(({labels}) => labels.filter(({kind}) => kind === 'strong'))
    const cleaned = strong.reduce((sum, {detached, glue}) => {
      if (!detached) return sum
      return sum + (glue && unclean.includes(glue) ? 1 - glue.left / glue.total : 1)
    }, 0)
    const almost = left + unclean.length <= 1 ? 2 : 1
    return {
      word: course.doneAt !== undefined ? (3 as const) : removed ? (almost as 1 | 2) : (0 as const),
      pct: Math.round(((removed + cleaned) / (left + removed + strong.length)) * 100),
      left,
      floor: undefined,
      windy: false,
    }
  }

  expr(now: number): TearExpression {
    if (!this.play) return 'mad'
    const {round, course} = this.play
    if (course.breath) return 'calm'
    if (round.wind.runs) return round.wind.strong ? 'wince' : 'flat'
    if (now < round.body.dizzyUntil) return 'dizzy'
    if (round.body.tug > 9 || now - round.body.pokeAt < 260) return 'wince'
    if (!round.labelsLeft) return 'smile'
    return round.removed >= 3 ? 'flat' : 'mad'
  }

  breathScale(now: number) {
    return this.play?.course.breathScale(now) ?? 1
  }

  // Time

  /** One display frame. Returns true when the toy looks different, or else in how many ms it may. */
  frame(now: number) {
    this.moves = this.step(now)
    if (this.moves) this.drawn.tell(now)
    return this.moves || this.next - now
  }

  /** When something may next happen by itself, though nothing moves now. */
  private get next() {
    const {now, play, unlimited} = this
    if (!play) return Number.POSITIVE_INFINITY
    const {course, round} = play
    const nextRound = unlimited ? (course.stampedAt ?? -Infinity) + NEXT_ROUND : -Infinity
    return Math.min(...[...course.moments, round.wind.gustAt, nextRound].filter(at => at >= now))
  }

  private step(now: number) {
    const {host, play} = this
    const last = this.framedAt
    const dt = last === undefined ? 0.016 : clamp((now - last) / 1000, 0, 0.034)
    /**
     * When the app fell asleep, if it has just woken up: what it missed counts as having happened then. While nothing
     * moves, a long gap is normal, as there are no frames.
     */
    const gap = last !== undefined && this.moves && now - last > LATE ? last : undefined
    this.framedAt = now
    host.setTime(now)
    if (!play) return false
    const {round, hand, course} = play
    if (gap !== undefined) round.litter.skip()
    round.frame(dt, this.height, hand.frame(dt))
    course.turnToWhatIsLeft()
    const blows = round.wind.step(dt, round.body.middle.x)
    course.end(gap, this.writing)
    if (this.unlimited && course.stampedAt !== undefined && now - course.stampedAt > NEXT_ROUND) {
      this.startNext(now - course.stampedAt - NEXT_ROUND)
      return true
    }
    this.syncChrome()
    const changed = host.takeRedraw()
    return changed || blows || !hand.isEmpty || course.breathes || round.moves
  }

  private startNext(late: number) {
    this.newRound()
    if (late > LATE) return
    this.round!.body.kick({x: 0, y: 1}, 260)
    this.host.sound('bloop')
    this.host.haptic('light')
  }
}
