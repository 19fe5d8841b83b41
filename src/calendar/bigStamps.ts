import type {Stamp} from '../ui/faces/roster.ts'

const big = (stamp: Stamp) => `assets/calendar/stamp-${stamp}-big.png`

/** The stamps, large enough for a whole figure. */
export const BIG_STAMPS: Record<Stamp, string> = {
  pink: big('pink'),
  peach: big('peach'),
  coral: big('coral'),
  lilac: big('lilac'),
  sky: big('sky'),
  butter: big('butter'),
  mint: big('mint'),
  pistachio: big('pistachio'),
  orchid: big('orchid'),
  rose: big('rose'),
  lime: big('lime'),
  blueberry: big('blueberry'),
  strawberry: big('strawberry'),
  milktea: big('milktea'),
  matcha: big('matcha'),
  aqua: big('aqua'),
  seasalt: big('seasalt'),
  vanilla: big('vanilla'),
}
