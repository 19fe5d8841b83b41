type Rim = {y: number; scale: number}

/** What happens in a round. Places and distances are in units of the play area. */
export type ThrowCue =
  | {kind: 'grab'}
  | {kind: 'move'; dx: number; dy: number}
  /** Let go short of the bin; `lost` when the phone took the touch away. */
  | {kind: 'back'; lost: boolean}
  | {kind: 'crumple'}
  | {kind: 'drop'; ms: number; rim: Rim; to: number; speed: number; crumpled: boolean}
  /** The thought has reached the rim: from now on it is behind the bin's front. */
  | {kind: 'fall'}
  | {kind: 'bounce'; x: number; y: number; why: 'too big' | 'full'}
  /** The thought hits the lid. */
  | {kind: 'hit'}
  /** `own` is the text of a line that the user wrote. */
  | {kind: 'land'; own?: string}
  | {kind: 'next'}
  | {kind: 'grip'}
  | {kind: 'pull'; dx: number; dy: number}
  | {kind: 'sink'}
  | {kind: 'fling'; side: -1 | 1}
  | {kind: 'burp'}
  | {kind: 'end'}

/** The share of its flight after which a thought is at the bin's rim. */
export const TO_RIM = 0.5
export const HIT_MS = 140
export const COME_MS = 140
