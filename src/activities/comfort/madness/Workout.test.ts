import {beforeEach, expect, test} from 'vitest'
import {DoodleMotion, poseAt} from './DoodleMotion.ts'
import {DOODLE_ART, MOVES} from './doodleArt.ts'
import {Workout, type WorkoutCue} from './Workout.ts'

let workout: Workout
let cues: WorkoutCue[]
let now: number

beforeEach(() => {
  workout = new Workout()
  cues = []
  now = 5000
  workout.cues.on(cue => cues.push(cue))
  workout.start()
})

const state = () => workout.view.getState()

function pass(ms: number, frame = 1000 / 60) {
  for (const end = now + ms; now < end; now += frame) workout.frame(now)
}

test('eight moves have 128 clicks, each ordered before it is due; then there is silence', () => {
  const heard: number[] = []
  workout.cues.on(cue => cue !== 'hush' && heard.push(now + 1000 * cue.delay))
  pass(76_700)
  expect(state()).toMatchObject({done: false, i: 7, half: 31})
  pass(3000)
  expect(state().done).toBe(true)
  expect(heard).toHaveLength(128)
  const gaps = heard.slice(1).map((at, i) => at - heard[i]!)
  expect(Math.max(...gaps.map(gap => Math.abs(gap - 600)))).toBeLessThan(0.001)
  expect(cues.filter(cue => cue !== 'hush' && cue.click === 'accent')).toHaveLength(16)
})

test('a second round has six other moves', () => {
  const first = state().round
  for (let i = 0; i < 8; i++) workout.skip(now)
  const second = state().round
  expect([second[0], second.at(-1)]).toEqual(['march', 'cool'])
  expect(new Set([...first, ...second]).size).toBe(MOVES.length)
  expect(cues.slice(-2)).toEqual(['hush', {click: 'accent', delay: 0}])
})

test('after the phone has slept, the workout goes on where it was', () => {
  pass(2000)
  const {half} = state()
  now += 60_000
  pass(10)
  expect(state().half).toBe(half + 1)
  pass(280)
  expect(state().half).toBe(half + 1)
})

test('a figure that turns away shows the right side, however late a beat comes', () => {
  const motion = new DoodleMotion(DOODLE_ART.turn, false, 0, 0)
  motion.beat(4, 1300)
  motion.beat(5, 1500) // the turn would have been halfway after 210 ms
  expect(motion.shownPose(1509)).toBe(0)
  expect(motion.shownPose(1510)).toBe(1)
  motion.beat(8, 1500)
  expect(motion.shownPose(1500)).toBe(1)
})

test('parts go from pose to pose, and rest there', () => {
  const motion = new DoodleMotion(DOODLE_ART.march, false, 0, 0)
  expect(motion.joint('bt', 0).r).toBe(-62)
  motion.beat(1, 300)
  expect(motion.joint('ft', 900).r).toBe(0)
  motion.beat(2, 600)
  expect(motion.joint('ft', 640).r).toBeLessThan(-30)
  expect([motion.joint('ft', 770).r, motion.joint('bt', 770).r]).toEqual([-62, 0])
  expect([motion.flash(1, 700), motion.flash(0, 700), motion.flash(1, 1020)]).toEqual([1, 0, 0])
})

test('breathing in and breathing out take four beats each', () => {
  expect([0, 7, 8, 15, 16].map(half => poseAt(DOODLE_ART.cool, half))).toEqual([0, 0, 1, 1, 0])
})
