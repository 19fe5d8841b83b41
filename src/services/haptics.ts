import {type HapticEffect, phone} from '../platform/phone.ts'

export type ImpactFeedbackStyle = 'light' | 'medium' | 'heavy' | 'soft' | 'rigid'
type NotificationFeedbackType = 'success' | 'warning'

let on = true

export function setHapticsEnabled(enabled: boolean) {
  on = enabled
}

function play(effect: HapticEffect) {
  if (!on) return
  try {
    phone.haptic(effect)
  } catch {
    // A phone that can't shake must not stop a game.
  }
}

export const hapticImpact = (style: ImpactFeedbackStyle) => play(style)
export const hapticNotice = (type: NotificationFeedbackType) => play(type)
export const hapticSelect = () => play('selection')
