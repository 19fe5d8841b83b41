import type {SquishEngine} from '../../activities/squish/SquishEngine.ts'
import {BusyBlob} from './SquishScene.tsx'

/** A caramel shell spins while it is peeled off bit by bit. When it is gone, there is a new one. */
function peel(blob: SquishEngine, now: number) {
  if (blob.material.mat !== 'crisp' || blob.shell.gone) blob.selectMat('crisp', 'caramel')
  if (Math.abs(blob.body.spin.speed) < 12) blob.body.spin.start(12)
  if (blob.fingers.has(1)) blob.up({id: 1, time: now})
  else if (now % 700 < 17)
    blob.down({id: 1, x: blob.body.middle.x, y: blob.body.middle.y, time: now})
}

export const ShellScene = () => <BusyBlob play={peel} />
