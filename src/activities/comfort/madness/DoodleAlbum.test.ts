import {expect, test, vi} from 'vitest'
import {settle} from '../../../testing.ts'
import {DoodleAlbum} from './DoodleAlbum.ts'
import type {MoveId} from './doodleArt.ts'

test('a player who skips ahead sees the current move, and waits for none that was skipped', async () => {
  const log: string[] = []
  const album = new DoodleAlbum(async (move, nth) => {
    log.push(`load ${move} ${nth}`)
    await new Promise(done => setTimeout(done))
    return []
  })
  const open = (...moves: MoveId[]) =>
    album.open(moves, (_, nth) => log.push(`show ${moves[0]} ${nth}`))
  const round: MoveId[] = ['march', 'punch', 'hiss', 'turn', 'cool', 'march']
  for (const i of [0, 1, 2, 3]) open(round[i]!, round[i + 1]!)
  await vi.waitFor(() => expect(log.at(-1)).toBe('load cool 2'))
  await settle()
  open('cool', 'march')
  expect(log).toEqual([
    'load march 0', // was already loading
    ...['load turn 0', 'show turn 0', 'load turn 1', 'show turn 1', 'load turn 2', 'show turn 2'],
    ...['load cool 0', 'load cool 1', 'load cool 2'],
    ...['show cool 0', 'show cool 1', 'show cool 2', 'load march 0'],
  ])
})
