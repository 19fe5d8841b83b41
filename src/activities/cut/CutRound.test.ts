import {expect, test, vi} from 'vitest'
import {CutRound} from './CutRound.ts'
import type {CutCue} from './cutCues.ts'
import {placeAt} from './targets.ts'

const FRAME = 16

function play() {
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const round = new CutRound(
    'candy',
    {
      draw: (stubborn, flying) => `${stubborn ? 'still' : 'ugh'} ${flying.length}`,
      tiers: [3, 5, 10],
    },
    0,
  )
  const cues: CutCue[] = []
  round.cues.on(cue => cues.push(cue))
  round.resize(320, 440)
  let now = 0
  /** Lets time pass. Returns for how many ms after that nothing will happen by itself. */
  const pass = (ms: number) => {
    let calm = 0
    for (const end = now + ms; now < end; now += FRAME) calm = round.frame(now)
    return calm
  }
  const of = <Kind extends CutCue['kind']>(kind: Kind) =>
    cues.filter((cue): cue is Extract<CutCue, {kind: Kind}> => cue.kind === kind)
  /** Slashes down through this point. */
  const slashAt = (x: number, y: number) => {
    const finger = (dy: number) => {
      now += 8
      return {id: 1, x, y: y + dy, time: now}
    }
    round.down(finger(-60))
    for (let dy = -40; dy <= 60; dy += 20) round.move(finger(dy))
    round.up(finger(60))
  }
  const slash = (find: (text: string) => boolean = () => true) => {
    const gone = new Set(of('cut').map(({target}) => target.id))
    const target = of('launch')
      .map(cue => cue.target)
      .find(each => !gone.has(each.id) && now - each.born < each.duration && find(each.text))
    if (!target) return
    const {x, y} = placeAt(target, now)
    slashAt(x + target.width / 2, y + target.height / 2)
  }
  return {round, pass, of, slash}
}

test('a tap cuts the word in front, not one behind it', () => {
  const {round, pass, of} = play()
  for (let now = FRAME; ; now += FRAME) {
    pass(FRAME)
    const words = of('launch').map(({target}) => ({id: target.id, ...placeAt(target, now)}))
    const front = words.at(-1)!
    const isBehind = ({id, x, y}: typeof front) =>
      id !== front.id && Math.hypot(x - front.x, y - front.y) < 25
    if (!words.some(isBehind)) continue
    const finger = {id: 1, x: front.x + 30, y: front.y + 28, time: now}
    round.down(finger)
    round.up(finger)
    return expect(of('cut').map(({target}) => target.id)).toEqual([front.id])
  }
})

test('a stubborn word takes three or four cuts, and breaks along all of them', () => {
  const {pass, of, slash} = play()
  pass(4200)
  for (let i = 0; i < 8 && !of('cut').some(({target}) => target.big); i++) {
    slash(text => text.startsWith('still'))
    pass(160)
  }
  const scars = of('scar').length
  const cut = of('cut').find(({target}) => target.big)!
  expect(scars).toBeGreaterThanOrEqual(2)
  expect(cut.pieces.length).toBeGreaterThan(scars)
})

test('twelve cuts in a row start a fever; after it all words fall', () => {
  const {round, pass, of, slash} = play()
  pass(900)
  for (let i = 0; i < 60 && !round.view.getState().fever; i++) {
    slash(text => text.startsWith('ugh'))
    pass(120)
  }
  expect(round.view.getState().fever).toBe(true)
  expect(of('tier').map(({at}) => at)).toEqual([3, 5, 10])
  pass(5700)
  expect(of('sweep')).toEqual([{kind: 'sweep', why: 'fever'}])
  expect(round.view.getState().fever).toBe(false)
})

test('a line that the user writes flies next, and the clock stops meanwhile', () => {
  const {round, pass, of} = play()
  pass(1200)
  round.openSheet()
  const launched = of('launch').length
  expect(pass(3000)).toBe(Number.POSITIVE_INFINITY)
  expect(of('launch')).toHaveLength(launched)
  expect(round.clock.secondsLeft).toBe(29)
  round.cutOwn(['mine', 'too'], ['mine', 'too'])
  expect(of('launch').at(-1)!.target).toMatchObject({text: 'mine', big: true, mine: true})
  pass(1000)
  expect(of('launch').filter(({target}) => target.text === 'too')).toHaveLength(0) // one at a time
  pass(6000)
  expect(of('launch').filter(({target}) => target.text === 'too')).toHaveLength(1)
})

test('while the air is full, the next word waits until one has fallen', () => {
  const {pass, of} = play()
  const inAir = () => of('launch').length
  while (inAir() < 8) pass(FRAME)
  const [first] = of('launch')
  const calm = pass(FRAME)
  expect(calm).toBeGreaterThan(2 * FRAME)
  expect(first!.target.duration).toBeGreaterThan(calm)
  pass(first!.target.duration)
  expect(inAir()).toBeGreaterThan(8)
})

test('at the end all words fall, and no more fly up', () => {
  const {round, pass, of} = play()
  pass(30_100)
  expect(round.clock.finished).toBe(true)
  expect(of('sweep')).toEqual([{kind: 'sweep', why: 'end'}])
  pass(900)
  const launched = of('launch').length
  expect(of('cut').every(({quiet}) => quiet)).toBe(true)
  expect(of('cut').length).toBeGreaterThan(3)
  pass(3000)
  expect(of('launch')).toHaveLength(launched)
})

test('flying words stay in sight when the board shrinks', () => {
  const {round, pass, of} = play()
  pass(1200)
  round.resize(320, 200)
  const {targets} = of('fit').at(-1)!
  const heights = targets.map(target => placeAt(target, 1200).y)
  expect(heights.length).toBeGreaterThan(2)
  expect(Math.max(...heights)).toBeLessThan(200)
})
