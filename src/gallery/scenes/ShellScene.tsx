import type {SquishEngine} from '../../activities/squish/SquishEngine.ts'
import {startSpin} from '../../activities/squish/spinning.ts'
import {BusyBlob} from './SquishScene.tsx'

/** A caramel shell spins, half peeled and peeled on and on. */
function peel(blob: SquishEngine, now: number) {
  if (blob.mat !== 'crisp' || blob.shell.gone) blob.selectMat('crisp', 'caramel')
  if (Math.abs(blob.spin.speed) < 12) startSpin(blob, 12)
  if (blob.fingers.size) blob.up(1, now)
  else if (now % 700 < 17) blob.down({id: 1, x: blob.middle.x, y: blob.middle.y, time: now})
}

export const ShellScene = () => <BusyBlob play={peel} />
