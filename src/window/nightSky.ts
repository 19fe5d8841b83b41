import {rnd} from '../services/numbers.ts'
import type {Context} from '../services/ThreadPainter.ts'
import type {Pane, Trip} from './Pane.ts'
import {drawShoot, drawShower, makeShower} from './painters/sky.ts'

const SHOOT_SECONDS = 1.1

/** Single shooting stars, and now and then a shower of them. */
export function nightSky(context: Context, pane: Pane, trip: Trip, t: number) {
  const {sky} = trip
  if (!sky.run && sky.at !== undefined && t >= sky.at && !pane.wet) trip.sky = {run: makeShower(t)}
  const {run} = trip.sky
  if (run) {
    drawShower(context, run, t)
    pane.nextShoot = Math.max(pane.nextShoot, t + 5)
    if (t > run.end) trip.sky = {}
  }
  if (!pane.wet && !pane.shoot && t > pane.nextShoot)
    pane.shoot = {t0: t, x: rnd(150, 300), y: rnd(12, 72), dx: -rnd(90, 150), dy: rnd(40, 70)}
  if (!pane.shoot) return
  const p = (t - pane.shoot.t0) / SHOOT_SECONDS
  if (p < 1) return drawShoot(context, pane.shoot, p)
  pane.shoot = undefined
  pane.nextShoot = t + rnd(9, 17)
}
