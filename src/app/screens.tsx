import type {ComponentType} from 'react'
import type {ScreenName} from '../root/state.ts'
import {HomeScreen} from './home/HomeScreen.tsx'
import {LaterScreen} from './LaterScreen.tsx'
import {MineScreen} from './mine/MineScreen.tsx'
import {ActivityScreen} from './round/ActivityScreen.tsx'
import {AfterScreen} from './round/AfterScreen.tsx'
import {BeforeScreen} from './round/BeforeScreen.tsx'
import {CalmChooseScreen} from './round/CalmChooseScreen.tsx'
import {ChooseScreen} from './round/ChooseScreen.tsx'
import {DirectionScreen} from './round/DirectionScreen.tsx'

/** The view of every screen. */
export const SCREENS: Record<ScreenName, ComponentType> = {
  home: HomeScreen,
  calendar: LaterScreen,
  mine: MineScreen,

  before: BeforeScreen,
  direction: DirectionScreen,
  choose: ChooseScreen,
  activity: ActivityScreen,
  after: AfterScreen,
  calmChoose: CalmChooseScreen,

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
