import {createStore, type StoreApi} from 'zustand'
import {runFrames, wakeFrames} from '../../../platform/frames.ts'
import {time} from '../../../platform/time.ts'
import {Cues} from '../../toy/Cues.ts'
import {setShown} from '../../toy/setShown.ts'

export type ToyEngine = {
  /** Runs one display frame, `now` in ms. Returns whether it looks different from the last one. */
  frame(now: number): boolean
  down(x: number, y: number, time: number): void
  move(x: number, y: number, time: number): void
  up(x: number, y: number, time: number): void
  cancel(): void
}

/**
 * An engine with its cues, its frames, and the part of its state that the views show. Frames run only while something
 * moves or a finger is on the toy.
 */
export class Toy<Engine extends ToyEngine, Cue, Look extends object> {
  readonly cues = new Cues<Cue>()
  readonly engine: Engine
  readonly view: StoreApi<Look>
  /** Draws what moves. The view sets this. */
  paint: (now: number) => void = () => {}
  private held = false
  private endFrames: (() => void) | undefined

  constructor(
    make: (tell: (cue: Cue) => void) => Engine,
    private readonly look: (engine: Engine) => Look,
  ) {
    this.engine = make(cue => this.cues.tell(cue))
    this.view = createStore(() => look(this.engine))
  }

  /** Call after every change from outside. */
  wake() {
    this.endFrames ??= runFrames(now => {
      const moving = this.engine.frame(now)
      this.show()
      this.paint(now)
      return moving || this.held || Number.POSITIVE_INFINITY
    })
    wakeFrames()
  }

  /** Paints at once. Otherwise a view that has just come would be in the wrong place for a frame. */
  draw() {
    this.paint(time.now())
    this.wake()
  }

  rest() {
    this.endFrames?.()
    this.endFrames = undefined
  }

  /** Call when a finger comes or goes. */
  hold(held: boolean) {
    this.held = held
    this.show()
    this.wake()
  }

  private show() {
    setShown(this.view, this.look(this.engine))
  }
}
