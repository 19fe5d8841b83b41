/** How the phone shakes with a blow: each material has its own run of short pulses. */
import type {ImpactFeedbackStyle} from '../../services/haptics.ts'
import type {SmashMaterial} from './smashMaterials.ts'

export type StrikeEvent = 'hit' | 'stage' | 'shatter'
type Pulse = {style: ImpactFeedbackStyle; at: number}
/** 'heavy 0, light 80' is a heavy pulse at once and a light one after 80 ms. Some depend on the blow's strength. */
type Train = string | ((strength: number) => string)

const STRONG = 0.32
const STRONGEST = 0.7

/** A strong blow begins with a heavy pulse, and the strongest has an echo. */
const blow =
  (soft: ImpactFeedbackStyle, echo: string, tail = ''): Train =>
  strength =>
    [`${strength > STRONG ? 'heavy' : soft} 0`, strength > STRONGEST && echo, tail]
      .filter(Boolean)
      .join(', ')

const jellyHit: Train = strength => {
  const first = strength > STRONGEST ? 'heavy' : strength > STRONG ? 'medium' : 'soft'
  return `${first} 0, soft 110, soft 230`
}

type Trains = {hit: Train; stage?: Train; shatter: Train}

const TRAINS: Record<NonNullable<SmashMaterial['feel']> | 'default', Trains> = {
  default: {
    hit: blow('medium', 'rigid 40'),
    shatter: 'heavy 0, heavy 40, medium 130',
  },
  ceramic: {
    hit: blow('rigid', 'rigid 40', 'light 80'),
    stage: 'heavy 0, rigid 35, light 100, light 170',
    shatter: 'heavy 0, heavy 40, rigid 110, light 190, light 280, light 400, light 540',
  },
  wood: {
    hit: blow('medium', 'medium 45'),
    stage: 'heavy 0, rigid 30, rigid 60, rigid 95',
    shatter: 'heavy 0, heavy 40, medium 220, medium 330, light 470, light 620',
  },
  jelly: {
    hit: jellyHit,
    stage: 'heavy 0, soft 120, soft 240, soft 360',
    shatter: 'heavy 0, medium 40, soft 160, soft 300, soft 450, soft 620',
  },
}

export function hapticTrain({feel}: SmashMaterial, event: StrikeEvent, strength = 0): Pulse[] {
  const trains = TRAINS[feel ?? 'default']
  const train = trains[event] ?? trains.hit
  return (typeof train === 'string' ? train : train(strength)).split(', ').map(pulse => {
    const [style, at] = pulse.split(' ')
    return {style: style as ImpactFeedbackStyle, at: Number(at)}
  })
}
