/*
 * Mounts SmashRoom alone and plays the part of the game around it. The address picks the scene and
 * the starting mode, the layout of the outer box gives the size, and the board is derived from
 * that size. Entering switches the mode from pull to room.
 */
import {useMemo, useState} from 'react'
import {ROOM_SPRITE_SRC} from '../activities/smash/room/roomSounds.ts'
import type {RoomMode} from '../activities/smash/room/roomView.ts'
import {SmashRoom} from '../activities/smash/room/SmashRoom.tsx'
import {getSmashCopy} from '../activities/smash/smashCopy.ts'
import {useLang} from '../copy/useCopy.ts'
import type {Layout} from '../platform/layout.ts'
import {Val} from '../platform/values.ts'
import {Box} from '../platform/views.tsx'
import {useSfxPlayers} from '../services/useSfx.ts'

/**
 * A room of the smash game, without a slab in front of it. Pull it down to enter, or open it at once with `&open`.
 * `&bathroom` shows the bathroom.
 */
export function RoomPage() {
  const copy = getSmashCopy(useLang()).room
  const asked = new URLSearchParams(location.search)
  const isOpen = asked.has('open')
  const [mode, setMode] = useState<RoomMode>(isOpen ? 'room' : 'pull')
  const [size, setSize] = useState<Layout>()
  // Must agree with the starting mode: 1 for a room that is already open, 0 for one still to be
  // pulled down.
  const [pull] = useState(() => new Val(isOpen ? 1 : 0))
  const players = useSfxPlayers(ROOM_SPRITE_SRC, 11)
  const board = useMemo(() => {
    // The size is unknown until the first layout. The 1 by 1 stand-by only keeps this hook
    // running, since the room is not mounted before then. A size of 400 by 800 gives left 32, top
    // 160, width 336 and height 336.
    const {width, height} = size ?? {width: 1, height: 1}
    return {left: width * 0.08, top: height * 0.2, width: width * 0.84, height: height * 0.42}
  }, [size])
  return (
    <Box style={{height: '100%', padding: 12}} onLayout={setSize}>
      {size && (
        <SmashRoom
          scene={asked.has('bathroom') ? 'bathroom' : 'living'}
          mode={mode}
          width={size.width}
          height={size.height}
          board={board}
          wireBroken
          pull={pull}
          players={players}
          copy={copy}
          onPull={() => {}}
          onEnter={() => setMode('room')}
          onShake={() => {}}
        />
      )}
    </Box>
  )
}
