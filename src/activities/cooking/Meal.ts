import {rnd} from '../../services/numbers.ts'
import type {Cues} from '../toy/Cues.ts'
import {Board} from './Board.ts'
import type {BoardPiece, PieceFlight} from './food.ts'
import type {VegKind} from './kitchenArt.ts'
import type {KitchenFx} from './kitchenFx.ts'
import {Plate} from './Plate.ts'
import {BATCH_MENU, type KitchenLine, type VegFit} from './vegetables.ts'
import {Wok} from './Wok.ts'
import {FLIGHTS, type KitchenClock, PLATE, WOK} from './world.ts'

/** Chooses the lines for the vegetables, and fits them on. */
export type KitchenHost = {
  takeLines: (kinds: readonly VegKind[]) => readonly KitchenLine[]
  fit: (line: KitchenLine, kind: VegKind) => VegFit
}

/** Three vegetables at a time go from the board into the wok and onto the plate, or burn. Then the next three come. */
export class Meal {
  readonly board: Board
  readonly wok: Wok
  readonly plate: Plate
  /** Undefined before the first meal. */
  phase: 'kitchen' | 'plating' | 'plated' | 'leaving' | undefined
  /** Number of the current meal, from 1. */
  batch = 0
  batchLines: readonly KitchenLine[] = []
  private flights: PieceFlight[] = []
  private platedAt: number | undefined

  constructor(
    private readonly clock: KitchenClock,
    private readonly cues: Cues<KitchenFx>,
    private readonly host: KitchenHost,
  ) {
    this.board = new Board(clock, cues, piece => this.flyToWok(piece))
    this.wok = new Wok(clock, cues)
    this.plate = new Plate(clock, cues)
  }

  /** Starts the next meal. Food that is left on the board, in the air or in the wok stays. */
  nextBatch() {
    const {host} = this
    this.phase = 'kitchen'
    this.plate.clear()
    this.wok.clear()
    const kinds = BATCH_MENU[this.batch++ % BATCH_MENU.length]!
    this.batchLines = host.takeLines(kinds)
    this.board.drop(
      kinds.map((kind, i) => {
        const line = this.batchLines[i]!
        return {kind, line, fit: host.fit(line, kind)}
      }),
    )
  }

  /** Food on its way from the board to the wok, and from there to the plate. */
  get fly(): readonly Readonly<PieceFlight>[] {
    return this.flights
  }

  /** How many pieces are on the board, in the air and in the wok. Those that lie on the plate no longer count. */
  get onPlate() {
    return this.board.pieces.length + this.fly.length + this.wok.items.length
  }

  // The hand

  /** Flicks the wok up. Cooked food goes onto the plate. Returns false if the food can't be tossed yet. */
  doToss() {
    const {wok} = this
    if (!wok.canToss) return false
    if (wok.isCooked) this.serve()
    else wok.toss()
    return true
  }

  private serve() {
    const {wok, plate, cues} = this
    const line = this.batchLines[0]!
    const {burn} = wok
    this.phase = 'plating'
    plate.come()
    this.flyToPlate(wok.empty())
    plate.serve(wok.season.dish(), burn)
    cues.tell({kind: 'served', line})
  }

  /** Takes the plate away. Food that is flying to it lands at once; food on its way to the wok flies on. */
  takeAway() {
    for (const flight of this.flights) if (flight.dest === 'plate') this.landOnPlate(flight)
    this.flights = this.flights.filter(({dest}) => dest === 'wok')
    this.phase = 'leaving'
    this.plate.takeAway()
  }

  // Time

  /** Runs one frame, `dt` in seconds. Returns whether anything moves. */
  frame(dt: number) {
    const {board, wok, plate} = this
    const moved = board.frame(dt)
    const flew = this.landFlights()
    const cooks = wok.frame(dt)
    if (wok.isDone) plate.come()
    if (wok.charred) plate.flyUp()
    const serves = plate.frame()
    this.endMeal()
    return moved || flew || cooks || serves
  }

  private endMeal() {
    const {wok, plate, fly, clock} = this
    if (this.phase === 'plating' && !fly.length && plate.servedFor > 1100) {
      this.phase = 'plated'
      this.platedAt = clock.now
    }
    if (plate.leave.isAtEnd || (wok.isTippedOut && !fly.length)) this.nextBatch()
  }

  /** Whether the dish has been on show for long enough. */
  get canLeave() {
    const {phase, plate, platedAt, clock} = this
    return phase === 'plated' && clock.now - platedAt! > 1200 && plate.servedFor > 2500
  }

  // From board to wok to plate

  private flyToWok(p: Readonly<BoardPiece>) {
    const [way, far] = [rnd(0, 2 * Math.PI), Math.sqrt(Math.random())]
    this.flights.push({
      p,
      dest: 'wok',
      from: {x: p.x, y: p.y + this.board.boardDY},
      to: {
        x: WOK.x + Math.cos(way) * far * 0.55 * WOK.rx,
        y: WOK.y + Math.sin(way) * far * 0.45 * WOK.ry,
      },
      t0: this.clock.now,
      a0: p.a,
      spin: rnd(-2, 2),
      done: 0,
      burn: 0,
    })
  }

  /** Sends one piece after the other to the plate, where they land in a spiral from the middle outwards. */
  private flyToPlate(items: ReturnType<Wok['empty']>) {
    const {clock, wok} = this
    const {season} = wok
    const n = items.length
    const threadEvery = Math.max(1, Math.floor(n / 7))
    items.forEach((item, i) => {
      const way = (2 * Math.PI * i) / n + rnd(-0.3, 0.3)
      const far = Math.sqrt((i + 0.5) / n)
      this.flights.push({
        p: item.p,
        dest: 'plate',
        from: {x: WOK.x + item.wx, y: WOK.y + item.wy},
        to: {
          x: PLATE.x + Math.cos(way) * far * 0.52 * PLATE.rx,
          y: PLATE.y + Math.sin(way) * far * 0.42 * PLATE.ry,
        },
        t0: clock.now + 60 + i * Math.min(60, 1200 / n),
        a0: item.a,
        spin: rnd(-1.2, 1.2),
        done: item.done,
        burn: item.burn,
        sauce: season.sauceOf(item),
        thread: season.threads && i % threadEvery === 0,
      })
    })
  }

  /** Lands the food that has arrived. Returns whether any was in the air. */
  private landFlights() {
    const {flights, clock} = this
    const hasLanded = ({t0, dest}: PieceFlight) => clock.now - t0 >= FLIGHTS[dest].ms
    if (!flights.some(hasLanded)) return flights.length > 0
    this.flights = flights.filter(flight => !hasLanded(flight))
    for (const flight of flights.filter(hasLanded)) {
      const {dest, p, to, a0, spin} = flight
      if (dest === 'wok') this.wok.add(p, to, a0 + spin)
      else {
        this.landOnPlate(flight)
        this.cues.tell({kind: 'land'})
      }
    }
    return true
  }

  private landOnPlate({p, to, a0, spin, done, burn, sauce}: PieceFlight) {
    this.plate.add({p, ...to, a: a0 + spin, done, burn, sauce})
  }
}
