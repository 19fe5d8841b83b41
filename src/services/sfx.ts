/**
 * Short sounds. A shot plays its whole file; a span is one sound out of a file that holds many.
 * The newest call owns the player: whatever an earlier one still had to do on it is dropped.
 */
import {AudioPlayer} from '../platform/audio.ts'
import {phone} from '../platform/phone.ts'
import {sounding} from '../platform/sounding.ts'
import {isAway} from '../platform/soundOutput.ts'
import {time} from '../platform/time.ts'
import {isSoundEnabled} from './audioSession.ts'
import {isSameBlow, waitForTurn} from './blows.ts'
import {clamp} from './numbers.ts'

/** Where a sound lies in its file, in seconds. */
export type SpriteSpan = [start: number, length: number]

/** Returns a player's own take of a sound, where there are several: 'chop', 'chop2' and 'chop3'. */
export const takeOf = (sprite: Record<string, SpriteSpan>, name: string, player: number) =>
  sprite[name + (player + 1)] ?? sprite[name]!

/** How long a player counts as busy after a shot, in ms. */
const SHOT_BUSY = 1500
/** In ms: how long a player stays busy after the end of a span, and how long after that it is paused. */
const SPAN_TAIL = 120
const SPAN_REST = 1500
/** In ms: how often a span checks whether its file is there, and how long it waits at most. */
const SPAN_STEP = 60
const SPAN_PATIENCE = 900
/** In ms: how often a player that must change its file checks whether it is free, and how long it waits at most. */
const SWAP_STEP = 120
const SWAP_PATIENCE = 300
/** In ms. A sound that comes later than this after its touch is heard as another event. */
const LATE = 80
/** In ms. A player doesn't start again this soon: the first start wouldn't have been heard. */
const AT_ONCE = 20
/** A position past the end of any file. */
const NOWHERE = 100_000

export class SfxPlayer extends AudioPlayer {
  override patience = LATE
  /** The number of the call that owns the player. */
  turn = 0
  shotAt = Number.NEGATIVE_INFINITY
  shotUntil: number | undefined
  spanUntil: number | undefined
  /** Each shot is up to this share higher or lower than its file, so that no two hits sound the same. */
  pitchSpread = 0.03
  /** Whether it keeps running in silence between its spans. */
  warm = false
  /** Whether its view has closed. */
  closed = false
}

let turns = 0
const takeTurn = (player: SfxPlayer) => {
  player.turn = ++turns
  return player.turn
}

/** Nothing starts while the app is away, or it would all be heard at once when the app is back. */
const canSound = (player: SfxPlayer) => isSoundEnabled() && !isAway() && !player.closed

/** A sound that is interrupted when the app is put away doesn't go on when it is back. */
phone.on('state', () => {
  for (const player of sounding) if (player instanceof SfxPlayer) cut(player)
})

const spriteFiles = new Set<string>()
/** From now on only `fireSpan` plays this file. */
export const markSpriteSource = (file: string) => void spriteFiles.add(file)

/** Pitch and delay as in `AudioPlayer`. */
export function fireShot(player: SfxPlayer, volume = 1, pitch = 1, delay = 0) {
  if (!canSound(player) || !player.file || spriteFiles.has(player.file)) return
  const now = time.now()
  if (now - player.shotAt < AT_ONCE) return swell(player, volume)
  takeTurn(player)
  start(player, {volume, pitch, delay, from: 0})
  player.shotAt = now
  player.shotUntil = now + SHOT_BUSY
}

/** For a shot that comes at the same moment as the last one: the sound goes on, at the louder of the two volumes. */
function swell(player: SfxPlayer, volume: number) {
  player.volume = Math.max(player.volume, Math.min(volume, 1))
}

/** If `file` is given, it waits a moment for the player to change to that file, and otherwise plays nothing. */
export function fireSpan(
  player: SfxPlayer,
  from: number,
  length: number,
  volume = 1,
  file?: string,
) {
  if (!canSound(player)) return
  const turn = takeTurn(player)
  const go = (waited: number) => {
    if (player.turn !== turn || !canSound(player)) return
    if (file && file !== player.file) {
      if (waited < SPAN_PATIENCE) setTimeout(go, SPAN_STEP, waited + SPAN_STEP)
      return
    }
    start(player, {volume, from, until: from + length})
    const busy = length * 1000 + SPAN_TAIL
    player.spanUntil = time.now() + busy
    setTimeout(() => {
      if (player.turn === turn && !player.warm) player.pause()
    }, busy + SPAN_REST)
  }
  go(0)
}

type Start = {volume: number; pitch?: number; delay?: number; from: number; until?: number}

function start(player: SfxPlayer, {volume, pitch = 1, delay, from, until}: Start) {
  player.pause() // so that the sound before rings out at its own volume
  player.volume = clamp(volume, 0.05, 1) * 10 ** (nearly(LEVEL_SPREAD) / 20)
  player.pitch = pitch * (1 + player.pitchSpread * otherPitch())
  player.delay = delay || waitForTurn()
  player.seek(from, until)
  player.play()
}

/** Each shot is also up to this many decibels louder or softer. */
const LEVEL_SPREAD = 0.5
const nearly = (spread: number) => spread * (2 * Math.random() - 1)

let lastPitch = 0
/** Returns a random number from -1 to 1: of two tries, the one farther from the last shot's. */
function otherPitch() {
  const tries = [nearly(1), nearly(1)]
  tries.sort((a, b) => Math.abs(b - lastPitch) - Math.abs(a - lastPitch))
  lastPitch = tries[0]!
  return lastPitch
}

export const spanBusy = (player: SfxPlayer) => spanIdleFor(player) < 0

/** Milliseconds since the player's last span ended: below 0 while it lasts, infinite when there was none. */
export const spanIdleFor = ({spanUntil}: SfxPlayer) =>
  spanUntil === undefined ? Number.POSITIVE_INFINITY : time.now() - spanUntil

/** Warm players keep running in silence between their spans, so that a span only has to jump to its place. */
export function keepSpanPlayersWarm(players: readonly SfxPlayer[], on: boolean) {
  for (const player of players) {
    if (player.closed || player.warm === on) continue
    player.warm = on
    if (!on) player.pause() // must come first, or the change of `loop` could be heard
    player.loop = on
    if (!on || player.playing) continue
    player.volume = 0
    player.play()
  }
}

function setFree(player: SfxPlayer) {
  player.shotAt = Number.NEGATIVE_INFINITY
  player.shotUntil = undefined
  player.spanUntil = undefined
}

/** Silences the player at once; the next shot sounds again. */
export function cut(player: SfxPlayer) {
  takeTurn(player)
  setFree(player)
  player.volume = 0
  player.seek(NOWHERE)
}

const isBusy = ({shotUntil = 0, spanUntil = 0}: SfxPlayer) =>
  Math.max(shotUntil, spanUntil) > time.now()

/**
 * Changes the file once the player is free, or after waiting long enough. Returns a function that cancels the wait.
 */
export function swapFile(player: SfxPlayer, file: string) {
  const asked = time.now()
  let timer: ReturnType<typeof setTimeout> | undefined
  const check = () => {
    if (isBusy(player) && time.now() - asked < SWAP_PATIENCE) {
      timer = setTimeout(check, SWAP_STEP)
      return
    }
    // Without `takeTurn`, as a span may be waiting for this very file.
    setFree(player)
    player.pause()
    player.replace(file)
  }
  check()
  return () => clearTimeout(timer)
}

export function openPlayer(player: SfxPlayer) {
  player.closed = false
}

export function closePlayer(player: SfxPlayer) {
  player.closed = true
  takeTurn(player)
  setFree(player)
  player.pause()
}

export type SfxBank = {
  (volume?: number): void
  players: [SfxPlayer, SfxPlayer, SfxPlayer]
}

/** Plays one of three takes of a sound, never the same one twice running. A blow that hits many things sounds once. */
export function createBank(players: SfxBank['players']): SfxBank {
  let index = 0
  const fire = (volume = 1) => {
    const last = players[index]!
    if (isSameBlow(last.shotAt)) return swell(last, volume)
    index = (index + (Math.random() < 0.5 ? 1 : 2)) % 3
    fireShot(players[index]!, volume)
  }
  return Object.assign(fire, {players})
}

export type SfxShot = {
  (volume?: number): void
  player: SfxPlayer
}

export const createShot = (player: SfxPlayer): SfxShot =>
  Object.assign((volume?: number) => fireShot(player, volume), {player})

/** How long a hand at full speed takes for a stretch of rubbing, in ms. */
const QUICKEST = 40

/**
 * The sound of a hand that rubs. Returns a function to call after each stretch of a fixed length: the sooner the calls
 * follow, the quicker the hand, and the louder and brighter the sound. The players take turns, so that one stretch
 * rings out during the next.
 */
export function createStroke(players: readonly SfxPlayer[]) {
  let next = 0
  let last = Number.NEGATIVE_INFINITY
  /** From 0 to 1. It rises over a few stretches and falls at once. */
  let speed = 0
  /** How firmly the hand presses, from 0 to 1. It varies at random, as no hand is steady. */
  let grip = 0.5
  return (volume = 1) => {
    const now = time.now()
    if (now - last < AT_ONCE) return
    const pace = Math.min(1, QUICKEST / (now - last))
    speed = Math.min(2 * pace, (speed + pace) / 2)
    last = now
    grip += (Math.random() - grip) / 2
    const pitch = 0.92 + 0.25 * speed + nearly(0.07)
    fireShot(players[next]!, volume * (1 + 0.45 * speed) * (0.3 + 1.4 * grip), pitch)
    next = (next + 1) % players.length
  }
}
