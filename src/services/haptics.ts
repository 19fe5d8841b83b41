import type {HapticEffect} from '../platform/PhoneApi.ts'
import {phone} from '../platform/phone.ts'

export type ImpactFeedbackStyle = 'light' | 'medium' | 'heavy' | 'soft' | 'rigid'
type NotificationFeedbackType = 'success' | 'warning'

let on = true

export function setHapticsEnabled(enabled: boolean) {
  on = enabled
}

/** For engines, which name the effect in their cues. */
export function haptic(effect: HapticEffect) {
  if (!on) return
  try {
    phone.haptic(effect)
  } catch {
    // A phone that can't shake must not stop a game.
  }
}

export const hapticImpact = (style: ImpactFeedbackStyle) => haptic(style)
export const hapticNotice = (type: NotificationFeedbackType) => haptic(type)
export const hapticSelect = () => haptic('selection')
