import {createStore} from 'zustand'
import type {Lang} from '../../copy/language.ts'
import {isUnlimitedPlay} from '../../services/unlimitedPlay.ts'
import {nextScene, type SceneId} from '../packs/packs.ts'
import {Cues} from '../toy/Cues.ts'
import {type BinId, makeRoundObjects, type RoundObject} from './roundObjects.ts'
import {type Hover, Thing} from './Thing.ts'

type OrganizeCue =
  {kind: 'grab' | 'near' | 'wrong' | 'drop' | 'begin' | 'end'} | {kind: 'put'; bin: BinId}

type Place = {
  scene: SceneId
  things: readonly Thing[]
  /** Ids of the things that are in their bins. */
  sorted: readonly string[]
}

type OrganizeState = Place & {
  /** The last place that was left tidy. */
  tidied?: Place
  /** How many things were put away in earlier places. */
  carried: number
  /** Whether the round was ended by its button. Only an endless one needs that. */
  wrapped: boolean
  /** What is below each dragged thing, by the thing's id. Each finger may drag one. */
  hovers: Readonly<Record<string, Hover | undefined>>
}

export class OrganizeRound {
  readonly cues = new Cues<OrganizeCue>()
  /** Whether one place follows another until the user has had enough. */
  readonly unlimited = isUnlimitedPlay()
  /** Size of the play area. */
  play = {width: 0, height: 0}
  readonly store

  constructor(private readonly lang: Lang) {
    this.store = createStore(
      (): OrganizeState => ({...this.scatter(nextScene()), carried: 0, wrapped: false}),
    )
  }

  /** Begins with a new mess in another place. */
  startRound() {
    this.cues.tell({kind: 'begin'})
    this.store.setState(({scene}) => this.scatter(nextScene(scene)))
  }

  /** Goes on to the next place of an endless round. */
  goOn() {
    this.store.setState(({scene, things, sorted, carried}) => ({
      carried: carried + things.length,
      tidied: {scene, things, sorted},
    }))
    this.startRound()
  }

  restart() {
    this.store.setState({wrapped: false, carried: 0, tidied: undefined})
    this.startRound()
  }

  /** Ends an endless round, with a report on a tidy place if there is one. Returns false if nothing was tidied. */
  wrapUp() {
    const state = this.store.getState()
    const total = totalOf(state)
    if (!this.unlimited || total === 0) return false
    this.cues.tell({kind: 'end'})
    const {scene, things, sorted} = (!isAllSorted(state) && state.tidied) || state
    const carried = total - sorted.length
    this.store.setState({scene, things, sorted, carried, wrapped: true, hovers: {}})
    return true
  }

  isFinished = (state: OrganizeState) => (this.unlimited ? state.wrapped : isAllSorted(state))

  private scatter(scene: SceneId) {
    const things = makeRoundObjects(this.lang, scene).map(item => new Thing(item, this))
    return {scene, things, sorted: [], hovers: {}}
  }

  // Called by the things

  feel(kind: 'grab' | 'near' | 'wrong' | 'drop') {
    this.cues.tell({kind})
  }

  hover({id}: RoundObject, hover?: Hover) {
    this.store.setState(({hovers}) => ({hovers: {...hovers, [id]: hover}}))
  }

  put({id, category}: RoundObject) {
    this.store.setState(({sorted}) => ({sorted: [...sorted, id]}))
    this.cues.tell({kind: 'put', bin: category})
    if (this.isFinished(this.store.getState())) this.cues.tell({kind: 'end'})
  }
}

export const isAllSorted = ({sorted, things}: OrganizeState) => sorted.length >= things.length
export const totalOf = ({carried, sorted}: OrganizeState) => carried + sorted.length
