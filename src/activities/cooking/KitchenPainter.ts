import {addRoundBox} from '../../platform/canvas.ts'
import {clamp} from '../../services/numbers.ts'
import type {Patch, Point} from '../../services/points.ts'
import type {Area, Context, ThreadPainter} from '../../services/ThreadPainter.ts'
import {colors} from '../../theme/theme.ts'
import {drawIn, type Pictures, pinned, stamp} from './drawIn.ts'
import {eOut} from './easing.ts'
import {VEG_ART, type VegKind} from './kitchenArt.ts'
import {
  joltOf,
  type KitchenScene,
  type Morsel,
  type PieceShape,
  thrownPart,
} from './kitchenScene.ts'
import {PieceSprites} from './PieceSprites.ts'
import {
  paintFlare,
  paintHeldBottles,
  paintPool,
  paintPuffs,
  paintRack,
  paintThreads,
  paintWokBits,
} from './paintSeasoning.ts'
import {BOARD, CLEAVER_MS, cameraAt, FLAME_MS, KH, KW, kitchenLayout, WOK} from './world.ts'

type KitchenNews =
  | {picture: string; image: ImageBitmap}
  | {vid: number; kind: VegKind; face: ImageBitmap}
  /** `paper` holds the colours of the stage, from top to bottom. The board has them until the kitchen shows. */
  | {scene: KitchenScene; shapes: readonly PieceShape[]; paper: readonly [string, string]}

const SHADOW = 'rgba(33,24,15,0.16)'
const LEDGE = 72
const TILE = 72
/** How wide the wok's rim is. */
const RIM = 4
const FLAMES = [-122, -109, -96, 96, 109, 122]

/** Paints the kitchen as the last scene describes it. Nothing moves here by itself. */
export class KitchenPainter implements ThreadPainter<KitchenNews> {
  private readonly pictures: Pictures = {}
  private readonly sprites = new PieceSprites(kind => {
    const picture = this.pictures[`burnt-${kind}`]
    return picture && {picture, box: VEG_ART[kind]}
  })
  private paper: readonly [string, string] = ['#FFF', '#FFF']
  private scene: KitchenScene | undefined

  hear(news: KitchenNews) {
    if ('scene' in news) {
      this.scene = news.scene
      this.paper = news.paper
      this.sprites.add(news.shapes)
    } else if ('picture' in news) {
      const blurred = this.pictures[news.picture]
      this.pictures[news.picture] = news.image
      if (!blurred) return
      blurred.close()
      if (news.picture.startsWith('burnt-')) this.sprites.cutAnew()
    } else this.sprites.addFace(news.vid, {picture: news.face, box: VEG_ART[news.kind]})
  }

  paint(context: Context, {width, height, ratio}: Area) {
    const {scene, sprites} = this
    if (!scene || scene.cam <= 0.0005 || !width || !height) return false
    const {K, ox, oy} = kitchenLayout(width, height)
    sprites.scale = K * ratio
    const {scale, x, y} = cameraAt(width, height, scene.cam)
    context.save()
    context.translate(x, y)
    context.scale(scale, scale)
    this.paintRoom(context, {x: -ox / K, y: -oy / K, w: width / K, h: height / K})
    this.paintKitchen(context, scene)
    context.restore()
    this.tidy(scene)
    return false
  }

  drop() {
    this.sprites.drop()
    for (const picture of Object.values(this.pictures)) picture?.close()
  }

  private tidy({food, burn}: KitchenScene) {
    this.sprites.keep(new Set(Object.values(food).flatMap(all => all.map(({id}) => id))))
    if (burn > 0.2) this.sprites.charSome(3)
  }

  // Everything, from back to front

  private paintKitchen(context: Context, scene: KitchenScene) {
    const {now, flame, flare, wokJ, tip, lifted, wokOnTop, food, burn, charred} = scene
    const jolt = joltOf(wokJ)
    const wok = {x: WOK.x + jolt.x, y: WOK.y + jolt.y}
    const tipped = tip ? now - tip.t0 : 0
    const toss = flame ? Math.max(0, Math.sin((Math.PI * (now - flame.t0)) / FLAME_MS)) : 0
    const fire = toss > 0 || flare > 0.02
    const paintFires = ({x, y}: Point) => {
      context.save()
      clipAboveRim(context, x, y)
      if (toss) this.paintTossFlame(context, {x, y: y + WOK.ry}, toss)
      if (flare > 0.02) paintFlare(context, this.pictures, scene, {x, y: y + 0.95 * WOK.ry})
      context.restore()
    }

    paintRack(context, this.pictures, scene)
    if (food.wok.length) this.paintBurner(context, scene)
    if (!wokOnTop) this.paintWok(context, scene, fire && paintFires)
    if (tip) this.paintDust(context, wok, tip.dir, clamp((tipped - 150) / 750, 0, 1))
    this.paintBoard(context, scene)
    if (scene.plateTop !== undefined) this.paintPlate(context, scene.plateTop, scene.food.plate)
    if (wokOnTop) this.paintWok(context, scene, fire && paintFires)
    this.paintPieces(context, food.toWok)
    const smoke = (charred ? 1 : burn) * (1 - clamp(tipped / 500, 0, 1))
    if (smoke) this.paintSmoke(context, wok, smoke, now)
    if (fire && !lifted) paintFires(wok)
    paintPuffs(context, this.pictures, scene)
    this.paintBlade(context, scene)
    paintHeldBottles(context, this.pictures, scene)
  }

  /** Paints the wall and the worktop on everything that the camera ever sees, so that no edge of the stage is empty. */
  private paintRoom(context: Context, {x: left, y: top, w, h}: Patch) {
    context.fillStyle = '#FFF6E6'
    context.fillRect(left, top, w, LEDGE - top)
    context.fillStyle = 'rgba(33,24,15,0.09)'
    for (let x = Math.ceil(left / TILE) * TILE; x <= left + w; x += TILE)
      context.fillRect(x - 1, top, 2, LEDGE - top)
    context.fillRect(left, 33, w, 2)
    context.fillStyle = downwards(context, LEDGE, KH + 900, '#EDE3D2', '#D9CCB6')
    context.fillRect(left, LEDGE, w, top + h - LEDGE)
    context.fillStyle = 'rgba(33,24,15,0.1)'
    context.fillRect(left, LEDGE, w, 8)
    context.fillStyle = colors.ink
    context.fillRect(left, LEDGE - 1, w, 2)
    stamp(context, this.pictures, 'burner')
  }

  private paintBurner(context: Context, {now, flame}: KitchenScene) {
    FLAMES.forEach((aside, i) => {
      const high = 30 + 7 * Math.sin(now / 85 + 1.7 * i) + (flame ? 16 : 0)
      const pin = {x: WOK.x + aside, y: WOK.y + 60, sx: Math.sign(aside), sy: high / 30}
      stamp(context, this.pictures, 'flame', pin)
    })
  }

  // The wok

  private paintWok(
    context: Context,
    scene: KitchenScene,
    paintFires: false | ((foot: Point) => void),
  ) {
    const {lifted, tip, now, wokJ, food} = scene
    const part = tip ? (now - tip.t0) / 700 : 1
    const tilt = tip && part < 1 ? tip.dir * 0.42 * Math.sin(Math.PI * part) : 0
    const jolt = joltOf(wokJ)
    context.save()
    context.translate(WOK.x + jolt.x, WOK.y + jolt.y)
    context.rotate(tilt)
    context.translate(-WOK.x, -WOK.y)
    stamp(context, this.pictures, 'wok-back')
    paintPool(context, scene)
    if (lifted) {
      stamp(context, this.pictures, 'wok-rim')
      if (paintFires) paintFires(WOK)
    }
    pinned(context, WOK, () => this.paintPieces(context, food.wok))
    if (tip && food.dumped.length) this.paintThrown(context, scene, tip, tilt)
    paintWokBits(context, this.pictures, scene)
    if (!lifted) stamp(context, this.pictures, 'wok-rim')
    context.restore()
    paintThreads(context, scene)
    this.paintPieces(context, food.toPlate)
  }

  /** Burnt food flies out in one heap. Its arc doesn't turn with the wok, which is tilting below it. */
  private paintThrown(
    context: Context,
    scene: KitchenScene,
    {t0, dir}: NonNullable<KitchenScene['tip']>,
    tilt: number,
  ) {
    const part = thrownPart(t0, scene.now)
    const [x, y] = [dir * 330 * part * part, 90 * part * part - 50 * Math.sin(Math.PI * part)]
    const [cos, sin] = [Math.cos(tilt), Math.sin(tilt)]
    const pin = {x: WOK.x + x * cos + y * sin, y: WOK.y + y * cos - x * sin, a: dir * 1.2 * part}
    pinned(context, {...pin, alpha: 1 - clamp((part - 0.7) / 0.3, 0, 1)}, () =>
      this.paintPieces(context, scene.food.dumped),
    )
  }

  private paintTossFlame(context: Context, foot: Point, level: number) {
    const pin = {...foot, sx: 0.6 + 0.4 * level, sy: Math.max(0.01, 1.35 * level)}
    stamp(context, this.pictures, 'flame-big', {...pin, alpha: 1.6 * level})
  }

  private paintSmoke(context: Context, wok: Point, level: number, now: number) {
    for (let i = 0; i < 3; i++) {
      const part = (now / 1700 + i / 3) % 1
      const x = wok.x - 36 + 36 * i + 10 * Math.sin(4 * part + 2 * i)
      const alpha = level * Math.min(1, 6 * part) * (1 - part)
      paintGrey(context, x, wok.y - 14 - 130 * part, 22 + 34 * part, alpha)
    }
  }

  private paintDust(context: Context, wok: Point, dir: number, part: number) {
    if (part <= 0 || part >= 1) return
    const alpha = 0.9 * (1 - part) * Math.min(1, 5 * part)
    for (let i = 0; i < 3; i++) {
      const [x, y] = [wok.x + dir * (70 + 26 * i), wok.y - 18 - 10 * i - 30 * part]
      paintGrey(context, x, y, 18 + part * (30 + 8 * i), alpha)
    }
  }

  // The board

  private paintBoard(context: Context, scene: KitchenScene) {
    const {x, y, w, h} = BOARD
    const {cam, boardDY} = scene
    const shape = (dx = 0, dy = 0) => addRoundBox(context, x + dx, y + dy, w, h, 26)
    context.save()
    context.translate(0, boardDY)
    shape(3, 9)
    context.fillStyle = SHADOW
    context.fill()
    stamp(context, this.pictures, 'board-handle')
    shape()
    context.fillStyle = downwards(context, y, h, '#F8DEB0', '#E9BD7C')
    context.fill()
    const covered = 1 - eOut(1.15 * cam)
    if (covered > 0) {
      context.globalAlpha = covered
      context.fillStyle = downwards(context, y, h, ...this.paper)
      context.fill()
    }
    context.globalAlpha = cam
    stamp(context, this.pictures, 'board-grain')
    context.globalAlpha = 1
    shape()
    context.lineWidth = 2.4
    context.strokeStyle = colors.ink
    context.stroke()
    context.restore()
    this.paintShadows(context, scene.food.board)
    this.paintPieces(context, scene.food.board)
  }

  private paintShadows(context: Context, pieces: readonly Morsel[]) {
    for (const {id, x, y, z} of pieces) {
      const piece = this.sprites.get(id)
      if (!piece || z < 2) continue
      const radius = piece.shape.rc * (1 - Math.min(0.45, z / 700))
      context.fillStyle = `rgba(33,24,15,${0.16 * (1 - Math.min(0.75, z / 400))})`
      context.beginPath()
      context.ellipse(x + 2, y + 5, radius, 0.8 * radius, 0, 0, 2 * Math.PI)
      context.fill()
    }
  }

  private paintPieces(context: Context, pieces: readonly Morsel[]) {
    for (const morsel of pieces) {
      const {mouth} = morsel
      if (!mouth || this.isWithin(mouth, morsel)) this.paintPiece(context, morsel)
      else {
        context.save()
        context.beginPath()
        context.ellipse(mouth.x, mouth.y, mouth.wide, mouth.high, 0, 0, 2 * Math.PI)
        context.clip()
        this.paintPiece(context, morsel)
        context.restore()
      }
    }
  }

  /** Whether a piece is small enough to need no clipping. Most are. */
  private isWithin(
    {wide, high, ...middle}: NonNullable<Morsel['mouth']>,
    {id, x, y, z, s}: Morsel,
  ) {
    const far = (this.sprites.get(id)?.shape.far ?? 0) * s
    return Math.hypot((x - middle.x) / wide, (y - z - middle.y) / high) + far / high <= 1
  }

  private paintPiece(context: Context, {id, x, y, a, s, z, glaze, burnt}: Morsel) {
    const piece = this.sprites.get(id)
    const sprite = piece && this.sprites.spriteOf(piece, burnt)
    if (!sprite) return
    pinned(context, {x, y: y - z, a, sx: s * (1 + z / 900)}, () => {
      drawIn(context, sprite.picture, sprite.box)
      if (burnt || !glaze) return
      context.fillStyle = glaze
      context.fill(piece.path)
    })
  }

  // The blade

  private paintBlade(context: Context, {press, cleaver, now}: KitchenScene) {
    if (press?.charge) {
      const {x, y, charge} = press
      context.save()
      context.globalAlpha = Math.min(1, 4 * charge)
      addRoundBox(context, x - 58, y - 26, 116, 52, 10)
      context.fillStyle = 'rgba(33,24,15,0.18)'
      context.fill()
      this.paintFlat(context, {x, y: y - 10 - 34 * charge}, 1, 1)
      context.restore()
    } else if (cleaver) {
      const {x, y, t0, kind} = cleaver
      const gone = (now - t0) / 1000
      const left = CLEAVER_MS[kind] / 1000 - gone
      if (kind === 'slam') return this.paintFlat(context, {x, y}, 1.04, clamp(left / 0.12, 0, 1))
      const raised = gone < 0.06 ? 1 - gone / 0.06 : (gone - 0.06) / 0.2
      const alpha = clamp(left / 0.1, 0, 1)
      stamp(context, this.pictures, 'cleaver', {x, y: y - 8 - 40 * raised, alpha})
    }
  }

  private paintFlat(context: Context, at: Point, sx: number, alpha: number) {
    stamp(context, this.pictures, 'blade-flat', {...at, a: -0.08, sx, alpha})
  }

  // The plate

  private paintPlate(context: Context, top: number, food: readonly Morsel[]) {
    context.save()
    context.translate(0, top)
    stamp(context, this.pictures, 'plate')
    this.paintPieces(context, food)
    context.restore()
  }
}

/** Clips flames so that they stand in the wok, behind its front rim. */
function clipAboveRim(context: Context, x: number, y: number) {
  context.beginPath()
  context.rect(0, 0, KW, y)
  context.moveTo(x + WOK.rx - RIM, y)
  context.ellipse(x, y, WOK.rx - RIM, WOK.ry - RIM, 0, 0, Math.PI)
  context.clip()
}

function downwards(context: Context, top: number, high: number, from: string, to: string) {
  const paint = context.createLinearGradient(0, top, 0, top + high)
  paint.addColorStop(0, from)
  paint.addColorStop(1, to)
  return paint
}

function paintGrey(context: Context, x: number, y: number, radius: number, alpha: number) {
  const paint = context.createRadialGradient(x, y, 0, x, y, radius)
  paint.addColorStop(0, 'rgba(94,86,82,0.62)')
  paint.addColorStop(0.6, 'rgba(94,86,82,0.3)')
  paint.addColorStop(1, 'rgba(94,86,82,0)')
  context.save()
  context.globalAlpha = alpha
  context.fillStyle = paint
  context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius)
  context.restore()
}
