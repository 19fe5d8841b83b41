import type {Context} from '../services/ThreadPainter.ts'
import type {Pictures} from './glide.ts'
import {shownAbove} from './horizon.ts'
import {farImage, lakeImage, skyImage, stripImage} from './images.ts'
import {KeptLayer} from './KeptLayer.ts'
import {filterOf, LandTones} from './LandTones.ts'
import {NIGHT_CLOUDS} from './nightClouds.ts'
import {nightSky} from './nightSky.ts'
import {bowAlpha, type Pane, stepWeather, type Trip} from './Pane.ts'
import {drawFlash, drawMist, drawMotes, isFlashing} from './painters/air.ts'
import {drawFlock} from './painters/birds.ts'
import {drawBoats} from './painters/boats.ts'
import {drawDrifts} from './painters/drifts.ts'
import {drawFall} from './painters/fall.ts'
import {drawDrops} from './painters/glassDrops.ts'
import {drawHappenings} from './painters/happenings.ts'
import {drawKids} from './painters/kids/kids.ts'
import {drawLake} from './painters/lake.ts'
import {drawLighthouse, LIGHTHOUSE_X} from './painters/lighthouse.ts'
import {drawCloudShadows, drawGloom, drawGrade, drawShade, SHADE_Y} from './painters/shade.ts'
import {drawBow, drawStars} from './painters/sky.ts'
import {drawSmoke, stepSmoke} from './painters/smoke.ts'
import {
  drawBloom,
  drawHaze,
  drawLakeColumn,
  drawMoon,
  drawRays,
  drawSkyGlow,
  drawSun,
} from './painters/sun.ts'
import {moonAt, STILL_SUN, sunAt} from './painters/sunPath.ts'
import {KIDS_X} from './sceneChange.ts'
import type {Tod} from './scenes.ts'
import {cloudOrigins, GLASS_H, GLASS_W, LAKE_Y, LAYERS, type Layer, layerOrigins} from './world.ts'

const SKY_H = 330
const CLOUDS_H = 300

/** What shows where there is no picture yet. */
const SKY_BASE: Record<Tod, string> = {
  morning: '#DDBDBC',
  day: '#A9C9E9',
  dusk: '#C98E86',
  night: '#2C3966',
}

const LAKE_LIGHT: Record<Tod, string> = {
  morning: '255,244,222',
  day: '255,255,255',
  dusk: '255,196,151',
  night: '200,200,240',
}

/** How far right the chimney's smoke drifts in winter, on the same strip as the children. */
const SMOKE_END = 280

const SUN_R = 10
const MOON_R = 5

/** The sun or the moon, and how much of it the land doesn't hide. */
type Lamp = {x: number; y: number; share: number}

/** The moment that a frame shows. */
type Moment = {t: number; dt: number; phase?: number; sun?: Lamp; moon?: Lamp}

/** Paints one scene, from the sky to the drops on the glass. */
export class PanePainter {
  private readonly tones: LandTones
  private readonly kept = {
    skyGlow: new KeptLayer({y: 0, height: 332, seconds: 0.5, mode: 'screen', soft: true}),
    distance: new KeptLayer({y: 0, height: 340, seconds: 0.06, mode: 'source-over'}),
    rays: new KeptLayer({y: 0, height: 344, seconds: 0.23, mode: 'screen', soft: true}),
    mist: new KeptLayer({y: 320, height: 52, seconds: 0.19, mode: 'screen', soft: true}),
    shade: new KeptLayer({y: SHADE_Y, height: 180, seconds: 0.16, mode: 'multiply', soft: true}),
  }

  constructor(
    readonly pane: Pane,
    private readonly trip: Trip,
    private readonly pictures: Pictures,
  ) {
    this.tones = new LandTones(pane.season)
  }

  /** `phase` counts the day's scenes, from 0 at the start of the morning. Without it the light stands still. */
  paint(context: Context, t: number, dt: number, phase?: number) {
    const {pane} = this
    stepWeather(pane, t, dt)
    if (pane.wet) this.tones.prepare()
    const now = {t, dt, phase, ...this.lamps(t, phase)}
    context.fillStyle = SKY_BASE[pane.tod]
    context.fillRect(0, LAKE_Y[1], GLASS_W, GLASS_H)
    const flashes = Boolean(pane.shoot || this.trip.sky.run) || isFlashing(pane.light, t)
    this.kept.distance.lay(context, t, distance => this.paintDistance(distance, now), flashes)
    this.paintShore(context, now)
    this.paintNear(context, now)
    this.paintAir(context, now)
  }

  drop() {
    this.tones.drop()
    for (const layer of Object.values(this.kept)) layer.drop()
  }

  private lamps(t: number, phase?: number): Pick<Moment, 'sun' | 'moon'> {
    const {season, tod} = this.pane
    const night = tod === 'night'
    const moves = phase !== undefined
    const at = moves ? (night ? moonAt(phase) : sunAt(phase)) : STILL_SUN[tod]
    if (!at) return {}
    const share = moves ? shownAbove(at, night ? MOON_R : SUN_R, season, t) : 1
    return {[night ? 'moon' : 'sun']: {x: at[0], y: at[1], share}}
  }

  /** From the sky to the lake. */
  private paintDistance(context: Context, now: Moment) {
    const {season, tod, gloom} = this.pane
    this.paintSky(context, now)
    this.strip(context, 'far', farImage(season, tod), now.t)
    const lake = this.pictures.get(lakeImage(season, tod))?.[0]
    if (lake)
      this.tones.lay(lake, this.pane.tone, (picture, alpha) => {
        context.globalAlpha = alpha
        context.drawImage(picture, 0, LAKE_Y[0], GLASS_W, LAKE_Y[1] - LAKE_Y[0])
        context.globalAlpha = 1
      })
    const {t, phase, sun, moon} = now
    const lamp = sun ?? moon
    const clear = 1 - gloom
    if (lamp && season !== 'winter')
      drawLakeColumn(context, lamp.x, LAKE_LIGHT[tod], (sun ? 0.32 : 0.26) * clear * lamp.share)
    if (sun && clear > 0.01)
      drawHaze(context, tod, sun, phase === undefined ? 0 : t, clear * sun.share)
  }

  private paintSky(context: Context, {t, phase, sun, moon}: Moment) {
    const {pane, trip} = this
    const {season, tod, gloom, rainK} = pane
    context.fillStyle = SKY_BASE[tod]
    context.fillRect(0, 0, GLASS_W, GLASS_H)
    this.draw(context, skyImage(tod), 0, 0, GLASS_W, SKY_H)
    if (sun && this.pictures.has(skyImage(tod))) {
      this.kept.skyGlow.lay(context, t, glow => drawSkyGlow(glow, tod, sun))
      drawSun(context, tod, sun)
    }
    this.draw(context, `overcast_${tod}`, 0, 0, GLASS_W, SKY_H, gloom)
    const clear = 1 - gloom
    if (tod === 'night' && clear > 0.01) {
      context.save()
      context.globalAlpha = clear
      drawStars(context, t)
      nightSky(context, pane, trip, t)
      context.restore()
      if (moon) drawMoon(context, moon, t, clear)
    }
    if (tod === 'night') this.paintNightClouds(context, t, clear)
    for (const x of cloudOrigins(t, 120, trip.cloudPhase))
      this.draw(context, `clouds_${tod}`, x, 0, GLASS_W, CLOUDS_H, 1 - 0.8 * gloom)
    for (const x of cloudOrigins(t, 60, trip.rainCloudPhase))
      this.draw(context, `rainclouds_${tod}`, x, 0, GLASS_W, CLOUDS_H, 0.95 * gloom)
    if (phase !== undefined) {
      drawFlash(context, pane.light, t, rainK, season)
      if (sun && clear > 0.01) drawBloom(context, tod, sun, t, clear * sun.share)
    }
    drawBow(context, tod, bowAlpha(pane, t))
  }

  private paintNightClouds(context: Context, t: number, clear: number) {
    const {name, height, alpha, period, phase} = NIGHT_CLOUDS
    for (const x of cloudOrigins(t, period, this.trip.cloudPhase + phase))
      this.draw(context, name, x, 0, GLASS_W, height, alpha * clear)
  }

  /** What moves on the lake, and the hills on this side of it. */
  private paintShore(context: Context, {t, dt, phase, sun, moon}: Moment) {
    const {pane, trip} = this
    const {season, tod, gloom, wet, rainK} = pane
    const clear = 1 - gloom
    drawLake(context, pane.lake, dt, tod, season, wet, rainK, gleamOf(sun, moon, tod, clear))
    drawBoats(context, trip.boats, t, tod, season)
    this.strip(context, 'mid', stripImage('mid', pane), t, origin => {
      const x = origin + LIGHTHOUSE_X
      if (x <= -50 || x >= 370) return
      context.save()
      context.beginPath()
      context.rect(x - 50, LAKE_Y[0], 100, 37) // the larger the area that a filter may reach, the more it costs
      context.clip()
      context.filter = filterOf(pane.tone)
      drawLighthouse(context, x, t, tod, season)
      context.restore()
    })
    if (phase !== undefined && sun && clear > 0.01)
      this.kept.rays.lay(context, t, rays => drawRays(rays, tod, sun, t, clear * sun.share))
  }

  /** From the valley to the grass beside the rails. */
  private paintNear(context: Context, {t, dt, phase}: Moment) {
    const {pane} = this
    const {season, tod} = pane
    this.strip(context, 'valley', stripImage('valley', pane), t)
    if (phase !== undefined)
      this.kept.mist.lay(context, t, mist => drawMist(mist, tod, t, 1 - 0.5 * pane.gloom))
    if (season === 'winter') stepSmoke(pane.smoke, dt)
    this.strip(context, 'mu', stripImage('mu', pane), t, origin => {
      const end = season === 'winter' ? SMOKE_END : KIDS_X[1]
      if (origin + end < 0 || origin + KIDS_X[0] > GLASS_W) return
      context.save()
      context.translate(origin, 0)
      if (pane.kidsOn) drawKids(context, pane.game, t, tod, season, 1)
      if (season === 'winter') drawSmoke(context, pane.smoke, tod)
      context.restore()
    })
    this.strip(context, 'mm', stripImage('mm', pane), t)
    this.strip(context, 'ml', stripImage('ml', pane), t)
  }

  /** Light and shade over everything, and what flies, falls and runs down the glass. */
  private paintAir(context: Context, {t, dt, phase, sun}: Moment) {
    const {pane, trip} = this
    const {season, tod, gloom, rainK, wet, dryAt} = pane
    const sunny = 1 - rainK
    this.kept.shade.lay(context, t, shade => {
      if (phase !== undefined) drawCloudShadows(shade, tod, t, 1 - gloom)
      drawShade(shade, tod, season)
    })
    if (phase !== undefined) drawGrade(context, tod, phase)
    drawGloom(context, tod, season, gloom)
    if (phase !== undefined && sun) drawMotes(context, pane.light, tod, t, dt, sunny * sun.share)
    drawDrifts(context, pane.drifts, t, dt, tod, sunny)
    drawFlock(context, trip.flock, t, tod, season, sunny)
    drawFall(context, pane.fall, t, dt, tod, season, rainK)
    if (season !== 'winter' && (wet || pane.drops.length)) {
      const fade = dryAt === undefined ? 1 : Math.max(0, 1 - (t - dryAt) / 7)
      pane.drops = drawDrops(context, pane.drops, dt, wet, fade)
    }
    pane.happenings = drawHappenings(context, pane.happenings, t, tod)
  }

  /** Draws both copies of a strip, and calls `perTile` for what stands on each. */
  private strip(
    context: Context,
    layer: Layer,
    name: string,
    t: number,
    perTile?: (origin: number) => void,
  ) {
    const {P, y0, y1} = LAYERS[layer]
    const origins = layerOrigins(layer, t)
    const copies = this.pictures.get(name) ?? []
    const pixel = Math.floor(2 * origins[1])
    const copy = copies[Math.floor((2 * origins[1] - pixel) * copies.length)]
    if (copy)
      this.tones.lay(copy, this.pane.tone, (picture, alpha) => {
        context.globalAlpha = alpha
        for (const x of [pixel / 2 - P, pixel / 2])
          if (x < GLASS_W && x + P > 0) context.drawImage(picture, x, y0, P, y1 - y0)
        context.globalAlpha = 1
      })
    for (const x of origins) perTile?.(x)
  }

  private draw(
    context: Context,
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    alpha = 1,
  ) {
    const picture = this.pictures.get(name)?.[0]
    if (!picture || alpha <= 0.01 || x >= GLASS_W || x + width <= 0) return
    context.globalAlpha = alpha
    context.drawImage(picture, 0, 0, 2 * width, 2 * height, x, y, width, height)
    context.globalAlpha = 1
  }
}

/** Where the lake glitters, and how strongly. */
function gleamOf(sun: Lamp | undefined, moon: Lamp | undefined, tod: Tod, clear: number) {
  if (sun) return {x: sun.x, a: clear * sun.share}
  if (moon) return {x: moon.x, a: moon.share}
  return tod === 'night' ? undefined : {x: GLASS_W / 2, a: 0}
}
