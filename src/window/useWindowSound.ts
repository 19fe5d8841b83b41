import {useEffect} from 'react'
import {AudioPlayer} from '../platform/audio.ts'
import {ease} from '../platform/curves.ts'
import {go, timing, Val} from '../platform/values.ts'
import {
  configureAudioSession,
  enterWindowSession,
  isSoundEnabled,
} from '../services/audioSession.ts'

const MUSIC = {file: 'assets/music/cloudsdriftingpast.ogg', volume: 0.6, ms: 4000}

/** Quiet music, also while the phone is put aside. */
export function useWindowSound() {
  useWindowSession()
  useWindowMusic()
}

function useWindowSession() {
  useEffect(() => {
    if (!isSoundEnabled()) return
    void enterWindowSession()
    return () => void configureAudioSession()
  }, [])
}

function useWindowMusic() {
  useEffect(() => playOn(MUSIC), [])
}

/** Fades in and goes on until the call that it returns. Whoever opens the window without sound has none until he leaves. */
function playOn({file, volume, ms}: typeof MUSIC) {
  if (!isSoundEnabled()) return
  const player = new AudioPlayer(file)
  player.loop = true
  player.volume = 0
  const level = new Val(0)
  const end = level.on(() => {
    player.volume = level.get()
  })
  player.play()
  go(timing(level, volume, ms, ease.linear))
  return () => {
    end()
    level.stop()
    player.pause()
  }
}
