import {useEffect, useRef, useState} from 'react'
import {useStore} from 'zustand'
import {answered} from '../../services/answered.ts'
import {storeRecord} from '../../services/unsaved.ts'
import type {BlobMaterial} from './BlobMaterial.ts'
import type {SquishEngine} from './SquishEngine.ts'
import {loadSquishFeel, saveSquishFeel} from './squishFeel.ts'

const SAVE_DELAY = 400

const feelOf = ({mat, knobs, flavor}: ReturnType<BlobMaterial['view']['getState']>) =>
  JSON.stringify({mat, knobs, flavor})

/**
 * Brings back the last feel, unless the user has touched the blob before it is loaded. Stores each new one once it has
 * settled.
 */
export function useFeel(blob: SquishEngine) {
  const [loaded, setLoaded] = useState(false)
  const isTouched = useRef(false)
  /** The feel that needn't be stored: it is in the store already, or would overwrite one that couldn't be read. */
  const kept = useRef<string>(undefined)
  const feel = useStore(blob.material.view, feelOf)

  useEffect(() => {
    let open = true
    const now = () => feelOf(blob.material.view.getState())
    answered(loadSquishFeel())
      .then(
        stored => {
          if (!open || !stored || isTouched.current) return
          blob.restore(stored.mat, stored.knobs, stored.flavor)
          kept.current = now()
        },
        // A stored feel that can't be read may still be there, so it isn't overwritten until the user wants another.
        () => {
          kept.current = now()
        },
      )
      .finally(() => open && setLoaded(true))
    return () => {
      open = false
    }
  }, [blob])

  useEffect(() => {
    if (!loaded || feel === kept.current) return
    const timer = setTimeout(() => {
      kept.current = feel
      void storeRecord('squish', () => saveSquishFeel(JSON.parse(feel)))
    }, SAVE_DELAY)
    return () => clearTimeout(timer)
  }, [loaded, feel])

  const touched = () => {
    isTouched.current = true
  }
  return {loaded, touched}
}
