/** Whether activities run without a time limit. Each one asks once, when it opens. */
let on = false

export function setUnlimitedPlay(enabled: boolean) {
  on = enabled
}

export const isUnlimitedPlay = () => on
