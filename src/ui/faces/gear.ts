/*
 * Builds what officers wear or hold, as lists of pieces sorted into slots. `gearLayers` picks the
 * builder by name and runs it with the pen of the face, and `drawDuty` puts the slots around, over
 * or in place of that face. Places are in units of the face, which spans 0 to 64, so negative or
 * larger numbers lie outside it. Parts that belong together are placed on a grid within their
 * holder or turned about one shared place, and later pieces cover earlier ones.
 */
import {colors} from '../../theme/theme.ts'
import {dutyFaceColors} from './dutyFaceColors.ts'
import type {Place} from './Grid.ts'
import {letters} from './letters.ts'
import {box, centreOf, polygon} from './outline.ts'
import {type Pen, WHOLE} from './pen.ts'
import {mapPieces, type Piece} from './pieces.ts'

/** What an officer wears or holds. */
export type DutyGear = keyof typeof GEAR

/** The parts of a gear, from back to front. The face comes between `under` and `clip`. */
type GearSlots = {
  /**
   * Painted before the face, which hides whatever lies behind it.
   */
  under?: Piece[]
  /** Drawn instead of the face. */
  replacesFace?: Piece[]
  /** Returns the face as it is to be drawn: cut, or squeezed. */
  wrapFace?: (face: readonly Piece[]) => Piece[]
  /** Cut off at the edge of the face. */
  clip?: Piece[]
  /**
   * Painted after `clip` and free to reach beyond the edge of the face.
   */
  over?: Piece[]
}

const {wood, woodDark, woodLight, steel, binRib, tv, lens, bubbleFill, bubbleHalo, tagBack} =
  dutyFaceColors
/**
 * Fixed, unlike `fill`, which the caller can change: the rim and shine of the bubble stay white on
 * any face.
 */
const WHITE = '#FFFFFF'

/** How thick the border of a gear is, and that of its finer parts. */
const thick = ({grid}: Pen) => grid.line(1, 2.6)
const thin = ({grid}: Pen) => grid.line(0.8, 1.6)

const GEAR = {
  // The cloths leave a slit from 21.6 to 37.2, and dot eyes span 25.6 to 33.6. The usual smile
  // starts at 37.4, only 0.2 below the edge of the lower cloth. Both cloths are wider than the
  // face and rely on `clip` to cut them round; the ends of the knot stick out, so they are in
  // `over`.
  ninja({grid, ink}) {
    // Its edges are straight, unlike all others here: if they strayed, the mouth would peep out.
    const cloth = (top: number, height: number): Piece => ({
      color: ink,
      outlines: [box(grid.rect([-2, top, 68, height]), [0, 0, 0, 0])],
    })
    return {
      clip: [cloth(-2, 23.6), cloth(37.2, 30)],
      over: [
        grid.fill(ink, [57, 13.5, 15, 5.4], 2.7, -22),
        grid.fill(ink, [56.5, 20.5, 13, 5.4], 2.7, 18),
      ],
    }
  },

  // Halo, bubble and shine share the middle of the face: -11.4 + 43.4, -10 + 42 and -3 + 35 all
  // give 32. Change a place and its radius together.
  bubble(pen) {
    const {grid, ink, fill} = pen
    const shine: Place = [-3, -3, 70, 70]
    const {left, top, width, height} = grid.rect(shine)
    const [middle, bottom, line] = [left + width / 2, top + height, grid.px(3)]
    // In pixels, as `grid.rect` has already converted the place. The path goes down the left side
    // and comes back `line` further in, so the crescent is thickest at the left and thins out
    // towards top and bottom.
    const crescent = polygon([
      [middle, top],
      [left, top, width / 2],
      [left, bottom, width / 2],
      [middle, bottom],
      [left + line, bottom, width / 2],
      [left + line, top, width / 2],
    ])
    return {
      under: [
        grid.ring(bubbleHalo, grid.line(1, 1.4), [-11.4, -11.4, 86.8, 86.8], 43.4),
        ...grid.framed(WHITE, grid.px(3.4), bubbleFill, [-10, -10, 84, 84], 42),
        grid.turned(grid.flat(WHITE, crescent), shine, 28),
      ],
      over: grid.framed(ink, thick(pen), fill, [66, 58, 9, 9], 4.5),
    }
  },

  // The head is painted over the handle and hides its top, which starts at 8 while the head
  // reaches to 13. Both turn about the same place, or they would come apart.
  hammer(pen) {
    const {grid, ink} = pen
    const place: Place = [50, -6, 30, 44]
    const hammer = grid.in(place)
    return {
      over: grid.turnedAll(
        [
          ...hammer.framed(ink, thick(pen), wood, [12, 8, 6, 34], 3),
          ...hammer.framed(ink, thick(pen), steel, [2, 0, 26, 13], 3.4),
        ],
        place,
        28,
      ),
    }
  },

  // The mouth and the light spot are placed within `fish` and move with it. The stick, its knob
  // and the "+1" are placed on the face, so they have to be moved separately.
  woodfish(pen) {
    const {grid, ink, full} = pen
    const fish: Place = [46, -8, 28, 22]
    const held = grid.in(fish, thick(pen))
    const stick: Place = [52.05, -33.2, 3.4, 24.4]
    const merit: Place = [24, -26, 24, 17]
    // `letters` works in pixels, hence the conversions. The line height of 17 equals the height of
    // `merit`, the place about which the text is turned.
    const plusOne = letters(
      grid,
      ink,
      '+1',
      [grid.px(merit[0]), grid.px(merit[1])],
      grid.px(16),
      grid.px(17),
    )
    return {
      over: [
        ...(full
          ? grid.turnedAll(grid.framed(ink, thin(pen), woodDark, stick, 1.7), stick, 42.5)
          : []),
        ...grid.framed(ink, thick(pen), wood, fish, [14, 14, 10, 10]),
        held.fill(ink, [2.6, 9, 20, 4.6], 2.3),
        held.fill(woodLight, [14, 2.6, 6, 3.2], 1.6, 24),
        ...(full
          ? [
              ...grid.framed(ink, thick(pen), wood, [40.5, -17, 10, 10], 5),
              ...grid.turnedAll(plusOne, merit, 12),
            ]
          : []),
      ],
    }
  },

  // The rim comes last to cover the top of the can: it spans 35.5 to 44.5, and the can starts at
  // 41. Dot eyes end at 33.6 and look out above it, while the usual smile from 37.4 is hidden.
  bin(pen) {
    const {grid, ink} = pen
    const can: Place = [1, 41, 62, 30]
    const held = grid.in(can, thick(pen))
    return {
      over: [
        ...grid.framed(ink, thick(pen), colors.green, can, [0, 0, 7, 7]),
        ...[13, 27.5, 42].map(x => held.fill(binRib, [x, 6, 3.4, 17], 1.7)),
        ...grid.framed(ink, thick(pen), colors.green, [-4, 35.5, 72, 9], 3.4),
      ],
    }
  },

  // The television has a face of its own.
  tv(pen) {
    // The pieces of the normal face are dropped, and with them its expression, cheeks and border.
    // So this takes `blush`, `cheek` and `border` from the pen itself.
    const {grid, ink, fill, cheek, border, line, blush} = pen
    const cabinet: Place = [-5, 6, 74, 58]
    const set = grid.in(cabinet, border)
    const screen: Place = [4, 4.6, 48, 42]
    // A grid within a grid: the features are placed on the screen, and the screen in the cabinet,
    // so moving the cabinet takes everything along but the aerials.
    const shown = set.in(screen, thick(pen))
    return {
      replacesFace: [
        grid.fill(ink, [34, -9, 2.8, 17], 1.4, -30),
        grid.fill(ink, [49, -9, 2.8, 17], 1.4, 30),
        ...grid.framed(ink, border, tv, cabinet, 14),
        ...set.framed(ink, thick(pen), fill, screen, 10),
        shown.disc(ink, 8, 12.5, 7.4),
        shown.disc(ink, 29, 12.5, 7.4),
        ...(blush
          ? [shown.fill(cheek, [4.4, 19.5, 8, 5], 2.5), shown.fill(cheek, [31, 19.5, 8, 5], 2.5)]
          : []),
        shown.cup(ink, line, [17.5, 21, 9, 4.4], 4.5),
        set.disc(ink, 55.6, 8, 8),
        ...set.framed(ink, thick(pen), fill, [55.6, 20, 8, 8], 4),
        set.fill(ink, [55.6, 33, 8, 2.6], 1.3),
        set.fill(ink, [55.6, 38, 8, 2.6], 1.3),
      ],
    }
  },

  // The glass has its middle at (44, 30), almost on the right eye at (44.2, 29.6). The lens is
  // translucent, so the larger pupil, 11.4 across against 8, is painted on it to cover a dot eye.
  magnifier(pen) {
    const {grid, ink, fill} = pen
    const handle: Place = [56.2, 38.4, 6.4, 19]
    const glass: Place = [30, 16, 28, 28]
    const border = grid.px(3.4)
    const held = grid.in(glass, border)
    const pupil: Place = [5.6, 5.6, 11.4, 11.4]
    return {
      over: [
        ...grid.turnedAll(grid.framed(ink, thick(pen), woodDark, handle, 3.2), handle, -45),
        ...grid.framed(ink, border, lens, glass, 14),
        held.fill(ink, pupil, 5.7),
        held.in(pupil).disc(fill, 2, 1.8, 3.6),
      ],
    }
  },

  squeeze(pen) {
    const {grid, ink, fill, full} = pen
    // In pixels, like the points that `mapPieces` passes on.
    const [x, y] = centreOf(grid.rect(WHOLE))
    const dash = (left: number, top: number, turn: number) =>
      grid.fill(ink, [left, top, 7.5, 2.8], 1.4, turn)
    return {
      // Narrows and stretches the face about its middle: the left edge moves from 0 to 32 - 0.88 *
      // 32 = 3.84, and the top from 0 to 32 - 1.05 * 32 = -1.6.
      wrapFace: face => mapPieces(face, p => [x + 0.88 * (p[0] - x), y + 1.05 * (p[1] - y)]),
      over: [
        ...grid.framed(ink, thick(pen), fill, [-4.5, 30.5, 17, 17], 8.5),
        ...grid.framed(ink, thick(pen), fill, [51.5, 30.5, 17, 17], 8.5),
        ...(full
          ? [dash(-13, 29, 28), dash(-13.5, 45, -28), dash(69.5, 29, -28), dash(70, 45, 28)]
          : []),
      ],
    }
  },

  // The face is a label whose lower right corner is peeling off. A wide diagonal band clips it there.
  peel(pen) {
    const {grid, ink, full} = pen
    // Distance from the middle of the face to the cut, in units. Everything is laid out with the
    // cut upright at 32 + 19.5 = 51.5, and then turned by 45 degrees to the lower right.
    const cut = 19.5
    const upright = (pieces: readonly Piece[]) => grid.turnedAll(pieces, WHOLE, 45)
    // Its right edge is the cut: -64 + 96 + 19.5 = 51.5. The other edges lie far outside the face.
    // Only its outlines are used, to clip; the ink is never painted.
    const [band] = upright([grid.fill(ink, [-64, -32, 96 + cut, 128])])
    const within = 'within' in band! ? band.within : band!.outlines
    // Half the length of the cut, by Pythagoras in a circle of radius 32: about 25.4 units.
    const half = Math.sqrt(32 ** 2 - cut ** 2)
    const crease = grid.line(1, 2.2)
    // The place has no width, as it only marks the line of the cut. The crease grows from it to
    // the left, since the band clips what lies to the right. The mirrored disc starts at 2 * 19.5
    // = 39, so the fold shows between 39 and 51.5.
    const {left, top, width, height} = grid.rect([32 + cut, 32 - half, 0, 2 * half])
    return {
      wrapFace: face => [{within, pieces: face}],
      over: [
        {
          within,
          pieces: upright([
            // The corner's back, folded over: the face's own disc, mirrored at the cut.
            ...grid.framed(ink, thick(pen), tagBack, [2 * cut, 0, 64, 64], 32),
            grid.flat(
              ink,
              polygon([
                [left - crease, top],
                [left + width, top],
                [left + width, top + height],
                [left - crease, top + height],
              ]),
            ),
          ]),
        },
        ...(full
          ? [
              grid.fill(ink, [57, 61, 8, 2.8], 1.4, 45),
              grid.fill(ink, [63.5, 54.5, 6.5, 2.8], 1.4, 45),
            ]
          : []),
      ],
    }
  },

  sticky(pen) {
    const {grid, ink} = pen
    const note: Place = [19, -2, 24, 21]
    const written = grid.in(note, thick(pen))
    // This is a paper clip, not the slot `clip`: it goes into `over`, turned by an angle of its
    // own.
    const clip: Place = [56, 25, 8, 18]
    const loop = grid.in(clip, thin(pen))
    return {
      over: [
        ...grid.turnedAll(
          [
            ...grid.framed(ink, thick(pen), colors.yellow, note, 1.6),
            {...written.fill(ink, [4, 6, 13, 2.4], 1.2), opacity: 0.55},
            {...written.fill(ink, [4, 11, 9, 2.4], 1.2), opacity: 0.55},
          ],
          note,
          -9,
        ),
        ...grid.turnedAll(
          [grid.ring(ink, thin(pen), clip, 4), loop.ring(ink, thin(pen), [1.4, 3.4, 3.6, 10], 1.8)],
          clip,
          14,
        ),
      ],
    }
  },
} satisfies Record<string, (pen: Pen) => GearSlots>

/**
 * No gear, or an unknown one, gives no slots, and `drawDuty` then draws the plain face.
 */
export const gearLayers = (gear: DutyGear | undefined, pen: Pen): GearSlots =>
  (gear && GEAR[gear]?.(pen)) ?? {}
