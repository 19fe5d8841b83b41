import {useState} from 'react'
import {ReceiptReport} from '../../calendar/receipts/ReceiptReport.tsx'
import {root} from '../../root/state.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'

/** A month of receipts in Chinese, which has the largest fonts. `npm run bench -- poster` shares it. */
export function ReceiptsScene() {
  useState(fillMonth)
  return (
    <>
      <AppPaper tone="girl" />
      <ReceiptReport />
    </>
  )
}

function fillMonth() {
  document.documentElement.lang = 'zh-Hans'
  const completedAt = new Date().toISOString()
  const round = {
    completedAt,
    initialAngerScore: 87,
    finalAngerScore: 21,
    activitiesPlayed: ['bubbles'],
  }
  const reasons = ['ghosted', 'oldScores', 'trivial']
  root.setState({
    rageReceipts: reasons.map((_, i) => ({
      id: `${i}`,
      savedAt: completedAt,
      reasons: reasons.slice(i),
      round,
    })),
  })
}
