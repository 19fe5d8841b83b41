import type {ComponentType} from 'react'
import type {ScreenName} from '../root/state.ts'
import {LaterScreen} from './LaterScreen.tsx'

/** The view of every screen. */
export const SCREENS: Record<ScreenName, ComponentType> = {
  home: LaterScreen,
  calendar: LaterScreen,
  mine: LaterScreen,

  before: LaterScreen,
  direction: LaterScreen,
  choose: LaterScreen,
  activity: LaterScreen,
  after: LaterScreen,
  calmChoose: LaterScreen,

  receiptReport: LaterScreen,
  monthAward: LaterScreen,
  atlas: LaterScreen,
  effects: LaterScreen,

  holdDraft: LaterScreen,
  holdLogged: LaterScreen,
  holdCooldown: LaterScreen,
  holdRevisit: LaterScreen,
  holdReturn: LaterScreen,
  holdDiscard: LaterScreen,
  holdHistoryList: LaterScreen,
  holdHistoryDetail: LaterScreen,

  quizHub: LaterScreen,
  quizRun: LaterScreen,
  quizResult: LaterScreen,
  typeRun: LaterScreen,
  typeResult: LaterScreen,

  boyNudge: LaterScreen,
  boyLater: LaterScreen,
  boyCool: LaterScreen,
  boyVented: LaterScreen,
  boyGuide: LaterScreen,
  boyDone: LaterScreen,
  boyWronged: LaterScreen,
}
