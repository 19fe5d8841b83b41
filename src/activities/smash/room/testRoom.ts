import {Val} from '../../../platform/values.ts'
import {Room, type RoomWords} from './Room.ts'
import type {RoomRules} from './RoomRules.ts'
import type {RoomScene} from './scene.ts'

export const NO_WORDS: RoomWords = {
  sweepWord: '',
  flipWord: '',
  flipFace: '',
  allWord: '',
  wallDown: '',
  slapWord: '',
}

/** A room that tests can wreck without a screen. `pass` lets this many ms go by, frame by frame. */
export function openRoom<Rules extends RoomRules>(
  scene: RoomScene,
  rules: new (room: Room) => Rules,
  width = 734,
  height = 700,
) {
  const room = new Room(scene, NO_WORDS, rules, new Val(1))
  let now = 0
  const pass = (ms: number) => {
    for (const end = now + ms; now < end; now += 16) room.clock.frame(now)
  }
  room.fit(width, height, {left: 30, top: 100, width: 330, height: 250})
  room.setMode('room')
  pass(20)
  return {room, pass}
}
