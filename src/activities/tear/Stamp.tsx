import {useState} from 'react'
import {useStore} from 'zustand'
import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Box} from '../../platform/views.tsx'
import {fitFont} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softShadow} from '../../ui/styles.ts'
import type {TearEngine} from './TearEngine.ts'
import type {TearCopy} from './tearCopy.ts'

const SLAM: Move = {
  frames: [
    {offset: 0, transform: 'scale(1.6)', opacity: 0},
    {offset: 0.3, opacity: 1},
    {offset: 1, transform: 'none', opacity: 1},
  ],
  duration: 320,
  delay: 120,
  easing: 'cubic-bezier(0.2, 1.6, 0.4, 1)',
}
const APPEAR: Move = {frames: {opacity: [0, 1]}, duration: 400, delay: 370}

const MARGIN = 14
const PADDING = 16
const BORDER = 3
const TYPE = {fontSize: 22, lineHeight: 28, fontWeight: 700}

type StampProps = {toy: TearEngine; copy: TearCopy}

/** Says that the round is over, and offers another. In unlimited play the next one comes by itself. */
export function Stamp({toy, copy}: StampProps) {
  const stamped = useStore(toy.view, view => view.stamped)
  return stamped && <Stamped toy={toy} copy={copy} />
}

function Stamped({toy, copy}: StampProps) {
  const sk = useSkin()
  const red = sk(colors.red)
  const [width, setWidth] = useState(300)
  const room = width - 2 * (PADDING + BORDER)
  const fit = fitFont(copy.stamp, {...TYPE, width: room, minFontSize: 13})
  return (
    <>
      <Box
        untouchable
        onLayout={layout => setWidth(layout.width)}
        style={{position: 'absolute', top: '30%', left: MARGIN, right: MARGIN, height: 0}}
      >
        <Playing moves={[SLAM]} style={{marginBlock: -27, alignItems: 'center'}}>
          <Box
            style={{
              padding: `10px ${PADDING}px`,
              borderRadius: 12,
              borderWidth: BORDER,
              borderColor: red,
              backgroundColor: '#FFFCF4F0',
              transform: 'rotate(-4deg)',
            }}
          >
            <Text lines={1} style={{...TYPE, ...fit, color: red}}>
              {copy.stamp}
            </Text>
          </Box>
        </Playing>
      </Box>
      {!toy.unlimited && (
        <Playing
          moves={[APPEAR]}
          style={{position: 'absolute', left: 0, right: 0, bottom: '4%', alignItems: 'center'}}
        >
          <PlainButton
            accessibilityLabel={copy.again}
            reach={6}
            onPress={() => toy.newRound()}
            style={{
              height: 42,
              paddingInline: 20,
              borderRadius: 21,
              justifyContent: 'center',
              backgroundColor: sk(colors.white),
              ...softShadow(toneOf(sk), 1.3),
            }}
          >
            <Text type="rowTitle" weight={600} lines={1} style={{fontSize: 15}}>
              {copy.again}
            </Text>
          </PlainButton>
        </Playing>
      )}
    </>
  )
}
