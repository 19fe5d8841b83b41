export type Thought = {
  text: string
  /** Written by the user: shown as typed, and noted on the pile once it is binned. */
  own: boolean
}

/** The thoughts of a round, those thrown already included. It never runs out. */
export class ThoughtQueue {
  private thoughts: Thought[] = []

  constructor(private readonly draw: () => string[]) {
    this.refill()
  }

  at(index: number): Thought {
    if (index >= this.thoughts.length - 1) this.refill()
    return this.thoughts[index]!
  }

  /** Puts the user's own lines at this place. Thoughts before it stay. */
  insertOwn(lines: readonly string[], index: number) {
    const texts = [...new Set(lines)].filter(Boolean)
    const later = this.thoughts.slice(index).filter(({text}) => !texts.includes(text))
    const own = texts.map(text => ({text, own: true}))
    this.thoughts = [...this.thoughts.slice(0, index), ...own, ...later]
  }

  private refill() {
    this.thoughts.push(...this.draw().map(text => ({text, own: false})))
  }
}
