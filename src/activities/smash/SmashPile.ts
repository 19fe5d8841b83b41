import {createStore} from 'zustand'
import type {Lang} from '../../copy/language.ts'
import {answered} from '../../services/answered.ts'
import {storeRecord} from '../../services/unsaved.ts'
import {
  addSmashItem,
  bumpSmashCount,
  deleteSmashItem,
  loadSmashItems,
  makeSmashItemId,
  type SmashItem,
  takeSmashGone,
  toSmashText,
} from '../../store/smashItems.ts'
import {loadUnsentLines, saveUnsentLines} from '../../store/unsentLines.ts'

type PileView = {
  items: readonly SmashItem[]
  /** Lines that were pushed out of the full pile since the user last saw it. */
  gone: readonly string[]
  loaded: boolean
  /** The form shows instead of the list. */
  writing: boolean
  draft: string
  saving: boolean
}

/** The lines that the user can smash, and the one that is being written. */
export class SmashPile {
  readonly view = createStore<PileView>(() => ({
    items: [],
    gone: [],
    loaded: false,
    writing: false,
    draft: '',
    saving: false,
  }))

  /** The draft as it was last stored: one line, or none. */
  private kept: readonly string[] = []

  get items() {
    return this.view.getState().items
  }

  /** Returns the line with this id, if it is on the pile. A pile that can't be read yet looks like an empty one. */
  async load(startItemId?: string) {
    void this.resumeDraft()
    const reading = loadSmashItems().then(items => this.view.setState({items}))
    await answered(reading).catch(() => {})
    const {items} = this
    const start = items.find(({id}) => id === startItemId)
    // Users who start with a line at once don't see the list. They are told the next time what has left it.
    if (!start && items.length) {
      const telling = takeSmashGone().then(gone => this.view.setState({gone}))
      await answered(telling).catch(() => {})
    }
    this.view.setState({loaded: true, writing: !items.length})
    return start
  }

  write(text: string) {
    this.view.setState({draft: text})
  }

  /** Brings back the line that was being written when the app was last put away. */
  private async resumeDraft() {
    const [line] = await loadUnsentLines().catch(() => [])
    if (!line || this.view.getState().draft) return
    this.kept = [line]
    this.write(line)
  }

  /** Call this when the app is put away: it may never come back. */
  keepDraft() {
    const line = toSmashText(this.view.getState().draft)
    this.keep(line ? [line] : [])
  }

  /** Call this when the draft was submitted or given up. */
  dropDraft() {
    this.keep([])
  }

  private keep(lines: readonly string[]) {
    const known = this.kept
    if (`${known}` === `${lines}`) return
    this.kept = lines
    void storeRecord('unsent lines', () => saveUnsentLines(lines, known))
  }

  showForm(writing: boolean) {
    this.view.setState({writing})
  }

  /** Stores the written line, and returns it with the lines to play. One that can't be stored yet is played alone. */
  async submitLine(lang: Lang) {
    const {draft, saving} = this.view.getState()
    const text = toSmashText(draft)
    if (!text || saving) return
    this.view.setState({saving: true})
    const storing = storeRecord(`line ${text}`, () => addSmashItem(text, lang)).then(added => {
      this.view.setState({items: added.items})
      // Users who have just added a line needn't be told later what it pushed out.
      if (added.gone.length) takeSmashGone().catch(() => {})
      return added
    })
    const added = await answered(storing).catch(() => undefined)
    // If the user has kept typing meanwhile, the draft stays as the next line.
    this.view.setState(now => ({
      saving: false,
      draft: now.draft === draft ? '' : now.draft,
      writing: false,
    }))
    if (added) return {line: added.item, list: added.items}
    const line = {id: makeSmashItemId(), text, createdAt: new Date().toISOString(), smashCount: 0}
    return {line, list: [line]}
  }

  /** The line disappears at once, and comes back to its place if the phone can't delete it. */
  async deleteLine(id: string) {
    const at = this.items.findIndex(item => item.id === id)
    const item = this.items[at]
    if (!item) return
    const items = this.items.filter(each => each !== item)
    this.view.setState({items, writing: !items.length})
    await deleteSmashItem(id).catch(() => {
      this.view.setState({items: [...this.items.slice(0, at), item, ...this.items.slice(at)]})
    })
  }

  async count(id: string) {
    const items = await bumpSmashCount(id).catch(() => undefined)
    if (items) this.view.setState({items})
  }
}
