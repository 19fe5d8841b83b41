import {useState} from 'react'
import {HomeScreen} from '../../app/home/HomeScreen.tsx'
import {root} from '../../root/state.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'

/** Home at Christmas, with its lights and snow. Nobody touches it. */
export function ChristmasScene() {
  useState(() => root.setState({clockNow: new Date(2026, 11, 23, 12).getTime()}))
  return (
    <>
      <AppPaper tone="girl" />
      <HomeScreen />
    </>
  )
}
