/** Where users pay for the officer's drinks. Nothing is sold on this platform yet. */
import type {TipId} from '../copy/buildFlags.ts'

export type TipPrices = Partial<Record<TipId, string>>

export type Purchase = {
  /** 'pending' while somebody else, such as a parent, still has to agree. */
  outcome: 'done' | 'pending' | 'failed'
  transactionId?: string
}

export type TipShop = {
  /** Whether developers see the tip jar although nothing is sold. */
  tipJarDevPreview(): boolean
  /** Returns the prices as texts to show, or null when nothing is sold. */
  loadTipPrices(): Promise<TipPrices | null>
  buyTip(tier: TipId): Promise<Purchase>
  /** Reports purchases that complete after `buyTip` has returned. Returns a function that stops listening. */
  onLateTip(listener: (tier: TipId, transactionId?: string) => void): () => void
}

export const tipShop: TipShop = {
  tipJarDevPreview: () => false,
  loadTipPrices: async () => null,
  buyTip: async () => ({outcome: 'failed'}),
  onLateTip: () => () => {},
}
