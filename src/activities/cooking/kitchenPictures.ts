import {loadPicture, type Picture} from '../../services/drawing.ts'
import {KITCHEN_ART, type KitchenArtId, VEG_ART, type VegKind} from './kitchenArt.ts'

const KINDS = Object.keys(VEG_ART) as VegKind[]
const PROPS = Object.keys(KITCHEN_ART) as KitchenArtId[]

/**
 * Loads the kitchen's pictures one after the other, so that nothing else has to wait. `scale` is in pixels per kitchen
 * unit. Pictures of raw vegetables stay here, for their lines to be written on them.
 */
export class KitchenPictures {
  private readonly vegetables = new Map<VegKind, Promise<Picture | undefined>>()

  constructor(
    readonly scale: number,
    private readonly letters: Promise<unknown>,
  ) {}

  async load(
    onProp: (name: KitchenArtId, picture: Picture) => void,
    onBurnt: (kind: VegKind, picture: Picture) => void,
  ) {
    for (const name of PROPS) {
      const picture = await this.fetch(KITCHEN_ART[name])
      if (picture) onProp(name, picture)
    }
    for (const kind of KINDS) await this.vegetable(kind)
    for (const kind of KINDS) {
      const {char, w} = VEG_ART[kind]
      const picture = await this.fetch({src: char, w})
      if (picture) onBurnt(kind, picture)
    }
  }

  vegetable(kind: VegKind) {
    if (!this.vegetables.has(kind)) this.vegetables.set(kind, this.fetch(VEG_ART[kind]))
    return this.vegetables.get(kind)!
  }

  /** Waits for the app's font: a picture that gets its letters earlier would keep those of the phone's own font. */
  private async fetch({src, w}: {src: string; w: number}) {
    await this.letters.catch(() => {})
    return loadPicture(src, Math.ceil(w * this.scale)).catch(() => undefined)
  }
}
