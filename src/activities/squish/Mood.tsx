import {useStore} from 'zustand'
import {Box} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {inkWash} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {angerStage} from './materials.ts'
import type {SquishEngine} from './SquishEngine.ts'
import type {SquishCopy} from './squishCopy.ts'

const METER = 44

/** How angry it still is, and how often it has been squeezed. */
export function Mood({blob, copy}: {blob: SquishEngine; copy: SquishCopy}) {
  const sk = useSkin()
  const {anger, count} = useStore(blob.view)
  const [before, number, after] = copy.count(count)
  const bar = {height: 4, borderRadius: 2}
  return (
    <Box
      style={{
        marginTop: 10,
        marginInline: 6,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
      }}
    >
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8}}>
        <Text type="rowSub" weight={700} lines={1}>
          {copy.anger[angerStage(anger)]}
        </Text>
        {anger > 0 && (
          <Box style={{...bar, width: METER, backgroundColor: inkWash(toneOf(sk), 0.08)}}>
            <Box
              style={{
                ...bar,
                width: METER,
                backgroundColor: sk(colors.orange),
                transformOrigin: 'left',
                transform: `scaleX(${anger / 100})`,
                transition: 'transform 200ms ease-out',
              }}
            />
          </Box>
        )}
      </Box>
      <Text type="rowSub" color="muted" lines={1}>
        {before && `${before} `}
        <Text weight={700} style={{fontVariantNumeric: 'tabular-nums'}}>
          {number}
        </Text>
        {` ${after}`}
      </Text>
    </Box>
  )
}
