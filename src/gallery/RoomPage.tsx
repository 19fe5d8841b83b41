import {useMemo, useState} from 'react'
import type {RoomMode} from '../activities/smash/room/Room.ts'
import {ROOM_SPRITE_SRC} from '../activities/smash/room/roomSounds.ts'
import {SmashRoom, type SmashRoomCopy} from '../activities/smash/room/SmashRoom.tsx'
import type {Layout} from '../platform/layout.ts'
import {Val} from '../platform/values.ts'
import {Box} from '../platform/views.tsx'
import {useSfxPlayers} from '../services/useSfx.ts'

const COPY: SmashRoomCopy = {
  pull: 'Pull down. There’s more.',
  crate: 'THROW',
  stuck: {
    aim: 'Grab from the crate. Throw it!',
    carry: 'Grab one, don’t let go. Drag sideways!',
    pan: 'Swipe left. There’s more.',
    lift: 'Pick it up. Slam it!',
    sweep: 'Swipe the shelf clean!',
    flip: 'Push the table up. Flip it!',
    hammer: 'Tap to hit. Hold to hit harder.',
    wall: 'Walls are next. Wreck ’em!',
  },
  sweepWord: 'CRASH—',
  flipWord: 'TABLE FLIP!',
  flipFace: '(╯°□°)╯︵ ┻━┻',
  allWord: 'ALL WRECKED!',
  slapWord: 'THWACK!',
}

/** The room without a slab before it: pull it down, or open it with `&open`. */
export function RoomPage() {
  const isOpen = new URLSearchParams(location.search).has('open')
  const [mode, setMode] = useState<RoomMode>(isOpen ? 'room' : 'pull')
  const [size, setSize] = useState<Layout>()
  const [pull] = useState(() => new Val(isOpen ? 1 : 0))
  const players = useSfxPlayers(ROOM_SPRITE_SRC, 11)
  const board = useMemo(() => {
    const {width, height} = size ?? {width: 1, height: 1}
    return {left: width * 0.08, top: height * 0.2, width: width * 0.84, height: height * 0.42}
  }, [size])
  return (
    <Box style={{height: '100%', padding: 12}} onLayout={setSize}>
      {size && (
        <SmashRoom
          scene="living"
          mode={mode}
          width={size.width}
          height={size.height}
          board={board}
          wireBroken
          pull={pull}
          players={players}
          copy={COPY}
          onPull={() => {}}
          onEnter={() => setMode('room')}
          onShake={() => {}}
        />
      )}
    </Box>
  )
}
