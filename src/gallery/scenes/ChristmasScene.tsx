import {useState} from 'react'
import {HomeScreen} from '../../app/home/HomeScreen.tsx'
import {root} from '../../root/state.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'

/** Home with its lights and snow, left alone. */
export function ChristmasScene() {
  useState(() => root.setState({clockNow: new Date(2026, 11, 23, 12).getTime()}))
  return (
    <>
      <AppPaper tone="girl" />
      <HomeScreen />
    </>
  )
}
