/** The variants of an activity are dealt from shuffled decks: all turn up, none twice in a row. */
import {shuffle} from '../../services/lists.ts'
import {type RoomSceneId, sceneReady} from '../smash/sceneArt.ts'

/** Gives the next item at each call, and nothing while there are no items. */
export function makeDeck<T>(getItems: () => readonly T[]) {
  let pile: T[] = []
  let last: T | undefined
  return () => {
    if (!pile.length) {
      pile = shuffle(getItems())
      if (pile.length > 1 && pile[0] === last) pile.splice(0, 2, pile[1]!, pile[0]!)
    }
    last = pile.shift()
    return last as T
  }
}

export type BubbleMat = 'candy' | 'soap' | 'puffer'
export type CutMat = 'candy' | 'sand'
export type TearGlue = 'wrap' | 'film' | 'velcro'

export const pickBubbleMat = makeDeck<BubbleMat>(() => ['candy', 'soap', 'puffer'])

/** Bubbles can be held down to inflate. */
export const holdInflateOn = () => true

export const pickCutMat = makeDeck<CutMat>(() => ['candy', 'sand'])

const drawGlueCount = makeDeck(() => [1, 2, 3])
const drawGlue = makeDeck<TearGlue>(() => ['wrap', 'film', 'velcro'])

/** One to three glues, each once. */
export function pickTearGlues(): TearGlue[] {
  const count = drawGlueCount()
  const glues = new Set<TearGlue>()
  while (glues.size < count) glues.add(drawGlue())
  return [...glues]
}

const ROOM_SCENES: RoomSceneId[] = ['living', 'bathroom', 'kitchen']
const drawRoomScene = makeDeck(() => ROOM_SCENES.filter(sceneReady))
let forcedRoom: RoomSceneId | undefined

/** For the next pick only. */
export function forceNextRoom(id: RoomSceneId) {
  forcedRoom = id
}

export function pickRoomScene(): RoomSceneId {
  const forced = forcedRoom
  forcedRoom = undefined
  return forced && sceneReady(forced) ? forced : drawRoomScene()
}
