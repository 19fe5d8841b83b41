import {phone} from './phone.ts'

/** Calls `run` every `ms`, while the app is on the screen. Returns a function that ends this. */
export function repeatInFront(ms: number, run: () => void) {
  let timer = setInterval(run, ms)
  const endListening = phone.on('state', state => {
    clearInterval(timer)
    if (state !== 'background') timer = setInterval(run, ms)
  })
  return () => {
    clearInterval(timer)
    endListening()
  }
}
