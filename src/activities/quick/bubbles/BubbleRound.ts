/*
 * Runs the rules of a round and keeps what the views draw in a zustand store. A finger goes
 * through `press`, perhaps `inflate`, and `release` to `pop`, which makes sound, haptics and a
 * burst, and then removes the bubble, counts it, looks for a boss and refills. The clock also
 * looks for bosses and refills, once a second, but stands still during a boss and its foam. The
 * flags `finished`, `boss`, `foam` and `clearing` decide what may happen, so they have to be set
 * before the calls that read them. `resize` must have given a size before a beaten boss can leave
 * foam.
 */
import {createStore} from 'zustand'
import {ease} from '../../../platform/curves.ts'
import {time} from '../../../platform/time.ts'
import {delay, go, sequence, spring, timing, Val} from '../../../platform/values.ts'
import {type BubbleMat, holdInflateOn, pickBubbleMat} from '../../../services/decks.ts'
import {hapticImpact, hapticNotice, hapticSelect} from '../../../services/haptics.ts'
import {pickLine} from '../../../services/pickLine.ts'
import {recordSecret} from '../../../services/secrets.ts'
import {isUnlimitedPlay} from '../../../services/unlimitedPlay.ts'
import {trackStat} from '../../../services/usageStats.ts'
import {Foam, type FoamCue} from '../foam/Foam.ts'
import {Timers} from '../Timers.ts'
import {BOSS_SIZE, BOSS_TOP, BossFight} from './BossFight.ts'
import type {BubbleCopy} from './bubbleCopy.ts'
import {clearAway, floatAway, popCandy, popSoap, RUBBER} from './bubbleMoves.ts'
import {type Bubble, type Fill, makeBubble, stopFloating} from './makeBubble.ts'
import {type Burst, makeBossBurst, makeBurst} from './makeBurst.ts'

export const ROUND_SECONDS = 40

/** How many bubbles there are at first, and at most. */
const CROWD: Record<BubbleMat, [first: number, most: number]> = {
  candy: [3, 5],
  soap: [3, 5],
  puffer: [2, 3],
}
/** Seconds after which there may be one more. */
const ONE_MORE_AFTER = 4

/**
 * A gap of exactly this length already starts a new streak.
 */
const STREAK_MS = 800
const STREAK_CHEERS = [4, 9]
const FLAVOR_CHANCE = 0.28

const HOLD_MS = 180
const INFLATE_MS = 1100
/**
 * Full size is noticed only on a tick: the 13th one after the start, at 1170 ms, is the first past
 * INFLATE_MS.
 */
const INFLATE_TICK = 90
const INFLATED: Record<BubbleMat, number> = {candy: 1.6, soap: 1.6, puffer: 1.45}

const CLEAR_STEP = 45
const CLEAR_TAIL = 200
/** Calm after a boss, before new bubbles come. */
const CALM_MS = 700

export const NOTE_MS = 720

/** The second in which the mascot may drift in, or -1: it stays away from most rounds. */
export const rollDiruviAt = () => (Math.random() < 0.35 ? 12 + Math.floor(Math.random() * 9) : -1)

export type BubbleSound =
  'pop' | 'soap' | 'puffer' | 'burst' | 'rub' | 'squeak' | 'clean' | `inflate${0 | 1 | 2 | 3 | 4}`

/**
 * `id` is a new one, not that of the bubble.
 */
export type Swimmer = {id: number; bubble: Bubble; power: number}
export type Note = {id: number; text: string; left: number; top: number}

/** What can be seen of a round, besides the values that move. */
export type BubbleState = {
  bubbles: readonly Bubble[]
  /** Popped puffers on their way out. */
  swimmers: readonly Swimmer[]
  bursts: readonly Burst[]
  notes: readonly Note[]
  /**
   * Counts what a finger popped; bubbles cleared away and the mascot are left out.
   */
  popped: number
  /** Goes on below 0 without a time limit. */
  secondsLeft: number
  finished: boolean
  boss: boolean
  tapsLanded: number
  tapsNeeded: number
  banner: string
  /** The mascot that has been touched. */
  winkingId?: number
  foam?: Foam
  /** A finger is on the foam. */
  touching: boolean
  wiped: boolean
  cleanLine: boolean
}

type Needs = {
  copy: BubbleCopy
  fills: readonly Fill[]
  bossColor: string
  sound: (name: BubbleSound, volume?: number) => void
}

/**
 * `inflatingSince` is 0 until the bubble starts to grow. `stop` first cancels the wait for that,
 * later the ticks.
 */
type Hold = {bubble: Bubble; inflatingSince: number; stop: () => void}

/**
 * From 0 to 1, so 550 ms give 0.5. The cap makes exactly 1 the sign of a full bubble, which
 * `inflate` and `pop` compare with.
 */
const inflationOf = ({inflatingSince}: Hold) =>
  Math.min(1, (time.now() - inflatingSince) / INFLATE_MS)

/** One round of popping: bubbles, streaks, bosses, and the foam that each of those leaves behind. */
export class BubbleRound {
  readonly material = pickBubbleMat()
  readonly unlimited = isUnlimitedPlay()
  readonly store

  readonly fight = new BossFight()
  readonly flash = new Val()
  readonly cleanShown = new Val()

  private readonly needs: Needs
  private readonly inflates = holdInflateOn()
  /**
   * The first bubbles take the ids below this one. Later bubbles, swimmers, bursts, notes and foam
   * all draw from the same count, so no two share an id.
   */
  private nextId = CROWD[this.material][0]
  private area = {width: 0, height: 0}
  /** Bubbles on their way out; they can't be touched any more. */
  private readonly leaving = new Set<number>()
  private readonly timers = new Timers()
  private hold: Hold | undefined
  /**
   * Makes the first gap infinite, so the first pop starts a streak at 1 however early it comes.
   */
  private lastPop = Number.NEGATIVE_INFINITY
  private streak = 0
  /**
   * Holds back `refill` while bubbles burst after a boss and during the calm that follows.
   */
  private clearing = false
  /**
   * Set back to -1 once the mascot has come, so it comes at most once a round.
   */
  private diruviAt = rollDiruviAt()
  private lastLine = ''
  private stopCountdown = () => {}
  private stopBanner = () => {}

  constructor(needs: Needs) {
    this.needs = needs
    const bubbles: Bubble[] = []
    // The growing list is handed to `makeBubble` each time, and its length serves as the id.
    while (bubbles.length < this.nextId)
      bubbles.push(
        makeBubble(
          bubbles.length,
          needs.fills,
          needs.copy.bubbleWords,
          bubbles,
          false,
          this.material,
        ),
      )
    this.store = createStore<BubbleState>(() => ({
      bubbles,
      swimmers: [],
      bursts: [],
      notes: [],
      popped: 0,
      secondsLeft: ROUND_SECONDS,
      finished: false,
      boss: false,
      tapsLanded: 0,
      tapsNeeded: 0,
      banner: '',
      touching: false,
      wiped: false,
      cleanLine: false,
    }))
  }

  /** Starts the clock. Returns the call that ends the round for good. */
  open() {
    this.stopCountdown = this.timers.every(1000, () => this.countDown())
    return () => {
      this.set({finished: true}) // a bubble that bursts right now is not replaced
      this.letGo()
      this.timers.stop()
    }
  }

  resize(width: number, height: number) {
    this.area = {width, height}
  }

  /** A finger on a bubble. */
  press(bubble: Bubble) {
    // A bubble on its way out stays in the list until its move ends, so a finger can still land on
    // it.
    if (this.now.finished || this.leaving.has(bubble.id)) return
    if (bubble.diruvi) {
      this.greet(bubble)
      return
    }
    // There is one hold at a time: a new finger lets the earlier bubble go unpopped.
    this.letGo()
    go(timing(bubble.scale, 0.92, 60))
    bubble.dent.set(1)
    // Without inflating, the hold is still kept, because `release` needs it to pop the bubble.
    const stop = this.inflates ? this.timers.after(HOLD_MS, () => this.inflate()) : () => {}
    this.hold = {bubble, inflatingSince: 0, stop}
  }

  release(bubble: Bubble) {
    const {hold} = this
    if (hold?.bubble !== bubble) return
    // Any growth counts for at least 0.15, as `pop` takes 0 for a plain tap. Let go between full
    // size and the next tick, it counts as 1, a full burst.
    const boost = hold.inflatingSince ? Math.max(0.15, inflationOf(hold)) : 0
    this.letGo()
    this.pop(bubble, boost)
  }

  jab() {
    const {finished, boss, tapsNeeded} = this.now
    if (finished || !boss) return
    const tapsLanded = this.now.tapsLanded + 1
    // The last jab goes straight to `beatBoss`, so `part` stays below 1. With six jabs the haptics
    // are light for 1 and 2, medium for 3, heavy for 4 and 5.
    if (tapsLanded === tapsNeeded) {
      this.beatBoss(true)
      return
    }
    this.set({tapsLanded})
    const part = tapsLanded / tapsNeeded
    this.needs.sound('pop', 0.6 + 0.4 * part)
    hapticImpact(part > 0.65 ? 'heavy' : part > 0.35 ? 'medium' : 'light')
    const {bossHitLines} = this.needs.copy
    this.say([bossHitLines[tapsLanded - 1] ?? bossHitLines.at(-1)!], 1400)
    this.fight.hit(part)
  }

  /** What the sponge asks for. */
  wipe({rub, squeak, clean}: FoamCue, buzz: boolean) {
    const {sound} = this.needs
    if (rub) sound('rub', 0.5 + 0.15 * Math.random())
    if (squeak) sound('squeak', 0.25)
    if (buzz) hapticSelect()
    if (!clean) return
    sound('clean', 0.9)
    hapticNotice('success')
    this.set({wiped: true})
    trackStat('wipe.clean')
    this.timers.after(250, () => {
      this.set({cleanLine: true})
      const {cleanShown} = this
      const line = sequence(
        timing(cleanShown, 1, 240, ease.out(ease.back(1.8))),
        delay(1000),
        timing(cleanShown, 0, 260),
      )
      go(line, () => this.set({cleanLine: false}))
    })
  }

  touchFoam(touching: boolean) {
    this.set({touching})
  }

  dropFoam() {
    // The foam has to be gone from the state first, or `refill` would return at once. The clock
    // runs on from its next tick.
    this.set({foam: undefined})
    this.refill()
  }

  /** The button below. True when the user may go; a round without a time limit is brought to its end first. */
  wrapUp() {
    const {finished, boss, foam} = this.now
    if (finished || !this.unlimited) return true
    // No new foam here, as the round is about to end. `beatBoss` gives the success haptic itself,
    // hence the `else`.
    if (boss) this.beatBoss(false)
    else hapticNotice('success')
    foam?.melt(time.now())
    this.finish()
    return false
  }

  /**
   * What is taken from here is a snapshot. After a `set`, read it again, as the loop in `refill`
   * does.
   */
  private get now() {
    return this.store.getState()
  }

  private set(change: Partial<BubbleState>) {
    this.store.setState(change)
  }

  /**
   * Seconds on the round's clock, without the time spent on bosses and foam. Above 40 in a long
   * round without a limit.
   */
  private get elapsed() {
    return ROUND_SECONDS - this.now.secondsLeft
  }

  private countDown() {
    const {boss, foam, secondsLeft} = this.now
    // The timer keeps ticking during a boss or foam, but those ticks take no time away.
    if (boss || foam) return
    this.set({secondsLeft: secondsLeft - 1})
    if (secondsLeft <= 1 && !this.unlimited) {
      this.finish()
      hapticNotice('success')
      return
    }
    // The boss goes first: if one comes, `refill` sees it and adds nothing.
    this.meetBoss()
    this.refill()
  }

  private finish() {
    this.stopCountdown()
    // Set before the clearing, so that no press, pop or refill gets in between.
    this.set({finished: true})
    this.clearAll()
  }

  private refill() {
    const [first, most] = CROWD[this.material]
    // One more for each full 4 seconds: candy has 3 at first, 4 after 4 s and 5 from 8 s on.
    // Bubbles on their way out still fill a place until they are removed.
    const limit = Math.min(most, first + Math.floor(this.elapsed / ONE_MORE_AFTER))
    const {finished, boss, foam} = this.now
    if (finished || boss || foam || this.clearing) return
    while (this.now.bubbles.length < limit) {
      const {bubbles} = this.now
      const {fills, copy} = this.needs
      const diruvi = this.diruviAt >= 0 && this.elapsed >= this.diruviAt
      if (diruvi) {
        // Reset within the loop, so a second bubble made in the same call is an ordinary one.
        this.diruviAt = -1
        recordSecret('diruviBubble')
      }
      const id = this.nextId++
      const bubble = makeBubble(id, fills, copy.bubbleWords, bubbles, diruvi, this.material)
      this.set({bubbles: [...bubbles, bubble]})
    }
  }

  private remove(gone: readonly Bubble[]) {
    for (const {id} of gone) this.leaving.delete(id)
    this.set({bubbles: this.now.bubbles.filter(bubble => !gone.includes(bubble))})
  }

  private countPop() {
    this.set({popped: this.now.popped + 1})
    this.meetBoss()
  }

  private greet(diruvi: Bubble) {
    this.set({winkingId: diruvi.id})
    hapticSelect()
    this.say([this.needs.copy.diruviLine], 1800)
    this.sendAway(diruvi, true)
  }

  private sendAway(bubble: Bubble, touched: boolean) {
    // Marked at once, so the mascot can't be greeted twice while it floats off. It skips
    // `countPop`, but its place is filled again.
    this.leaving.add(bubble.id)
    go(floatAway(bubble, touched), () => {
      this.remove([bubble])
      this.refill()
    })
  }

  private inflate() {
    const {hold} = this
    if (!hold) return
    const {bubble} = hold
    hold.inflatingSince = time.now()
    go(spring(bubble.dent, 0, RUBBER))
    // Linear, so that the size keeps step with `inflationOf`.
    go(timing(bubble.scale, INFLATED[this.material], INFLATE_MS, ease.linear))
    let ticks = 0
    const tick = () => {
      const level = inflationOf(hold)
      if (level === 1) {
        this.letGo()
        this.pop(bubble, 1)
        return
      }
      // Even ticks lean one way and odd ones the other, further as the bubble grows. Only even
      // ones sound: ticks 0, 2, 4, 6 and 8 play inflate0 to inflate4, and later ones stay at 4.
      const even = ticks % 2 === 0
      const far = 1 + 5 * level
      go(timing(bubble.wobble, even ? far : -far, 80))
      if (even) {
        this.needs.sound(`inflate${Math.min(4, ticks / 2) as 0 | 1 | 2 | 3 | 4}`)
        hapticSelect()
      }
      ticks++
    }
    // The wait that `stop` used to cancel is over; from now on `letGo` has to end the ticks.
    hold.stop = this.timers.every(INFLATE_TICK, tick)
    // The first tick comes right away, so the hold is felt without another 90 ms of waiting.
    tick()
  }

  /** Ends the hold; the bubble stays as large as it is. */
  private letGo() {
    const {hold} = this
    if (!hold) return
    // Cleared first, so a further call finds nothing to end.
    this.hold = undefined
    hold.stop()
    hold.bubble.scale.stop()
    go(timing(hold.bubble.wobble, 0, 60))
    go(spring(hold.bubble.dent, 0, RUBBER))
  }

  /** `boost` tells how far the bubble was blown up, from 0 to 1. */
  private pop(bubble: Bubble, boost: number) {
    const {id, scale, left, top} = bubble
    if (this.now.finished || this.leaving.has(id)) return
    const now = time.now()
    this.streak = now - this.lastPop < STREAK_MS ? this.streak + 1 : 1
    this.lastPop = now
    // The stronger of the two counts. A fourth quick pop gives 3 / 6 = 0.5, and from the seventh
    // on it is 1 without any inflating.
    const power = Math.max(boost, Math.min(1, (this.streak - 1) / 6))
    // Puffers branch off before the bubble is marked as leaving, since `swimOff` takes it out of
    // the list at once.
    if (this.material === 'puffer') {
      this.popPuffer(bubble, power)
      return
    }
    this.leaving.add(id)
    stopFloating(bubble)
    const soap = this.material === 'soap'
    this.feelPop(soap, power, boost === 1)
    // A tap gives 1, half a growth 1.25, and a full burst jumps to 1.7. At most six bursts are
    // kept.
    this.addBurst(bubble, power, boost === 1 ? 1.7 : 1 + 0.5 * boost, 6)

    const {streakLines, popFlavorLines} = this.needs.copy
    if (STREAK_CHEERS.includes(this.streak)) this.say(streakLines, 1100)
    else if (Math.random() < FLAVOR_CHANCE) this.addNote(pickLine(popFlavorLines)!, left, top)

    if (!boost) scale.set(0.86)
    go(soap ? popSoap(bubble, boost) : popCandy(bubble, power, boost), () => {
      // Removing makes room, counting may bring a boss, and only then is it known whether `refill`
      // may add a bubble.
      this.remove([bubble])
      this.countPop()
      this.refill()
    })
  }

  private feelPop(soap: boolean, power: number, full: boolean) {
    const {sound} = this.needs
    if (full) {
      sound('burst', 0.85)
      sound(soap ? 'soap' : 'pop', 1)
      hapticImpact('heavy')
    } else if (soap) {
      sound('soap', 0.75 + 0.25 * power)
      hapticSelect()
    } else {
      sound('pop', 0.62 + 0.38 * power)
      hapticImpact(power > 0.6 ? 'medium' : 'light')
    }
  }

  private popPuffer(bubble: Bubble, power: number) {
    this.swimOff(bubble, power)
    this.countPop()
    this.refill()
    this.needs.sound('puffer', 0.7 + 0.3 * power)
    hapticImpact(power === 1 ? 'heavy' : 'medium')
    // The haptics follow the kicks through the round's timers, so closing the round also ends
    // them.
    this.timers.after(130, () => hapticImpact('light'))
    this.timers.after(280, () => hapticImpact('soft'))
    this.timers.after(450, hapticSelect)
  }

  private swimOff(bubble: Bubble, power: number) {
    stopFloating(bubble)
    go(timing(bubble.scale, 1, 260, ease.out(ease.quad)))
    // The bubble moves from one list to the other. Only the six latest swimmers are kept.
    const swimmer = {id: this.nextId++, bubble, power}
    this.set({swimmers: [...this.now.swimmers, swimmer].slice(-6)})
    this.remove([bubble])
  }

  /** The swimmer has left the play area. */
  dropSwimmer(id: number) {
    this.set({swimmers: this.now.swimmers.filter(swimmer => swimmer.id !== id)})
  }

  private addBurst(bubble: Bubble, power: number, boost: number, keep: number) {
    const kind = this.material === 'soap' ? 'soap' : undefined
    const burst = makeBurst(this.nextId++, bubble, power, kind, boost)
    this.showBurst(burst, keep)
  }

  private showBurst(burst: Burst, keep = Number.POSITIVE_INFINITY) {
    // With the default, slice(-Infinity) keeps the whole list. A burst pushed out early does no
    // harm: its timer then finds nothing to filter.
    this.set({bursts: [...this.now.bursts, burst].slice(-keep)})
    this.timers.after(burst.ms, () =>
      this.set({bursts: this.now.bursts.filter(other => other !== burst)}),
    )
  }

  private addNote(text: string, left: number, top: number) {
    const note = {id: this.nextId++, text, left, top}
    this.set({notes: [...this.now.notes, note].slice(-3)})
    this.timers.after(NOTE_MS, () =>
      this.set({notes: this.now.notes.filter(other => other !== note)}),
    )
  }

  /** Any of the lines but the last one shown. */
  private say(lines: readonly string[], ms: number) {
    const banner = pickLine(lines, this.lastLine) ?? ''
    this.lastLine = banner
    this.set({banner})
    // Without this, the timer of the earlier line would blank the new one too soon.
    this.stopBanner()
    this.stopBanner = this.timers.after(ms, () => this.set({banner: ''}))
  }

  private meetBoss() {
    const {finished, boss, foam, popped, secondsLeft} = this.now
    if (finished || boss || foam) return
    if (!this.fight.isDue(popped, secondsLeft, this.unlimited)) return
    // `enter` moves on to the next boss with each call, so it must come after all the checks
    // above.
    this.set({boss: true, tapsLanded: 0, tapsNeeded: this.fight.enter()})
    this.say(this.needs.copy.bossIntroLines, 2200)
    hapticImpact('heavy')
  }

  private beatBoss(foamy: boolean) {
    this.set({boss: false, tapsLanded: this.now.tapsNeeded})
    this.say(this.needs.copy.bossClearLines, 2600)
    this.needs.sound('burst', 1)
    hapticNotice('success')
    this.timers.after(90, () => hapticImpact('heavy'))
    const now = time.now()
    this.showBurst(makeBossBurst(this.nextId++, this.needs.bossColor))
    go(sequence(timing(this.flash, 0.85, 90), timing(this.flash, 0, 480)))
    // Blocks refills for the whole clearing: five bubbles take 5 * 45 + 200 = 425 ms, and with the
    // calm new ones may come after 1125 ms, if no foam is left by then.
    this.clearing = true
    this.timers.after(this.clearAll() + CALM_MS, () => {
      this.clearing = false
      this.refill()
    })
    const {width, height} = this.area
    if (!foamy || !width || !height) return
    // The middle of the boss: in an area of 360 by 560 that is 180 across and 168 + 78 = 246 down.
    const splash = [width / 2, height * BOSS_TOP + BOSS_SIZE / 2] as const
    const foam = new Foam(this.nextId++, width, height, ...splash, now)
    this.set({foam, wiped: false, touching: false})
    trackStat('wipe.start')
  }

  /** Bursts what is there, one after the other. Returns how long that takes, in ms. */
  private clearAll() {
    this.letGo()
    // Bubbles already leaving are left to their own moves, and a pop among them still counts.
    const taken = this.now.bubbles.filter(({id}) => !this.leaving.has(id))
    const ms = taken.length * CLEAR_STEP + CLEAR_TAIL
    for (const bubble of taken) if (bubble.diruvi) this.sendAway(bubble, false)
    const others = taken.filter(({diruvi}) => !diruvi)
    others.forEach((bubble, i) => {
      // Marked now, though the bubble bursts later, so that no finger can pop it while it waits
      // its turn.
      this.leaving.add(bubble.id)
      this.timers.after(i * CLEAR_STEP, () => this.clear(bubble))
    })
    // The others go together once the last has had 245 ms for its move. Puffers are removed one by
    // one in `swimOff`.
    if (this.material !== 'puffer') this.timers.after(ms, () => this.remove(others))
    return ms
  }

  private clear(bubble: Bubble) {
    if (this.material === 'puffer') {
      this.swimOff(bubble, 0.5)
      return
    }
    this.addBurst(bubble, 0.85, 1, 10)
    go(clearAway(bubble))
  }
}
