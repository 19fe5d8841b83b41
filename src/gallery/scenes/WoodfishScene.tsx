import {useEffect, useState} from 'react'
import {FishArea} from '../../activities/woodfish/FishArea.tsx'
import {MeritLine} from '../../activities/woodfish/MeritLine.tsx'
import {WoodfishRound} from '../../activities/woodfish/WoodfishRound.ts'
import {WOODFISH_COPY} from '../../activities/woodfish/woodfishCopy.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'
import {GameStage} from '../../ui/GameStage.tsx'

const copy = WOODFISH_COPY.en

/** Two thumbs knock as fast as thumbs can. */
export function WoodfishScene() {
  const [round] = useState(() => new WoodfishRound(copy.lines.length))
  useEffect(() => {
    const knocks = setInterval(() => round.knock(), 90)
    return () => clearInterval(knocks)
  }, [round])
  return (
    <Box style={{position: 'absolute', top: 130, left: 18, width: 376, height: 640}}>
      <GameStage color={colors.yellow} style={{padding: '12px 14px 10px'}}>
        <MeritLine round={round} copy={copy} />
        <FishArea round={round} copy={copy} />
      </GameStage>
    </Box>
  )
}
