/** How the bin moves: its lid, the paper that piles up in it, and a squash for every thought. */
import {ease} from '../../platform/curves.ts'
import {from, go, sequence, spring, timing, Val} from '../../platform/values.ts'
import {clamp} from '../../services/numbers.ts'
import {BIN_HOLDS} from './ThrowRound.ts'
import type {ThrowCue} from './throwCues.ts'

export function makeBinMotion() {
  const [bump, lift, angle, squash, fill] = [new Val(), new Val(), new Val(), new Val(), new Val()]
  return {
    bump,
    lift,
    angle,
    squash,
    fill,
    whole: {
      scaleX: from([squash], flat => 1 + 0.055 * flat!),
      scaleY: from([squash], flat => 1 - 0.05 * flat!),
    },
    lid: {
      y: from([lift, bump], (lift, bump) => lift! - 18 * bump!),
      rotate: from([angle], angle => angle! - 3),
    },
  }
}

export type BinMotion = ReturnType<typeof makeBinMotion>

export const wadPeek = (fill: number, sunk = 0) => clamp(fill * 30 - sunk, 0, 22)

export function moveBin(cue: ThrowCue, wads: number, motion: BinMotion) {
  const {bump, lift, angle, squash, fill} = motion
  const full = wads / BIN_HOLDS
  const open = full === 1
  const settleLid = (part: number) => {
    const kind = {friction: 6, tension: 140}
    go(spring(lift, open ? -20 : -0.85 * wadPeek(part), kind))
    go(spring(angle, open ? -31 : -5 * part, kind))
  }
  const flatten = (by: number, ms: number, easing = ease.out(ease.quad)) => {
    squash.set(by)
    go(timing(squash, 0, ms, easing))
  }
  const jolt = (to: number, ms: number) =>
    go(sequence(timing(bump, to, ms), spring(bump, 0, {friction: 4, tension: 160})))
  switch (cue.kind) {
    case 'drop':
      go(sequence(timing(bump, 1, 90), timing(bump, 0, 210)))
      return
    case 'hit':
      flatten(0.6, 200, ease.standard)
      jolt(0.3, 70)
      return
    case 'land':
      flatten(1, 180)
      if (open) go(timing(fill, 0, 160))
      else go(spring(fill, full, {friction: 5, tension: 120}))
      settleLid(full)
      return
    case 'fling':
      fill.set(0)
      settleLid(0)
      flatten(1, 220)
      return
    case 'burp':
      flatten(2, 320)
      jolt(0.75, 110)
  }
}
