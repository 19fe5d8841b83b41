import {memo, type ReactNode} from 'react'
import {Box, type Style} from '../../../platform/views.tsx'
import {Text} from '../../../text/Text.tsx'
import {useSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {CENTRED, FILL, gradient} from '../../../ui/styles.ts'
import {KIND, LABEL_WEIGHT} from '../labels/labelKinds.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import {fillOf} from './labelFills.ts'

const RED = '#E2412F'
const GLASS_EDGE = '#5082A08C'

type FaceProps = {
  label: TearLabel
  back?: boolean
  /** The shade of a fold. It is drawn over the print and below the outline. */
  fold?: ReactNode
}

/** One side of a label. It is rendered once, and then only moved by the element that it is in. */
export const LabelFace = memo(({label, back = false, fold}: FaceProps) => {
  const ink = useSkin()(colors.ink)
  const {kind, w, h} = label
  const borderRadius = KIND[kind].r
  const turned = back && kind !== 'clear' && kind !== 'film'
  const line: Style = {...FILL, borderRadius}
  return (
    <Box
      style={{
        width: w,
        height: h,
        borderRadius,
        overflow: 'hidden',
        ...gradient(kind === 'film' ? 160 : 180, fillOf(label, back)),
      }}
    >
      {turned ? <BackMarks label={label} /> : <FrontMarks label={label} ink={ink} />}
      {fold}
      {kind === 'film' && (
        <Box style={{...line, inset: 1.6, borderWidth: 4, borderColor: '#FFFFFFF2'}} />
      )}
      <Box
        style={{
          ...line,
          borderWidth: kind === 'clear' || kind === 'film' ? 1.6 : 2.4,
          borderColor: kind === 'clear' ? GLASS_EDGE : kind === 'film' ? '#21180F9E' : ink,
        }}
      />
    </Box>
  )
})

function FrontMarks({label, ink}: {label: TearLabel; ink: string}) {
  const {kind, w, h} = label
  if (kind === 'film') return <FilmMarks label={label} />
  if (kind === 'velcro')
    return (
      <>
        <Hooks color="#FFFFFF1F" />
        <Words label={label} color="#FFFFFF" />
      </>
    )
  if (kind === 'clear')
    return (
      <>
        <Bar left={0} top={2} width={w} height={0.16 * h} color="#FFFFFF99" />
        <Words label={label} color={RED} />
      </>
    )
  return (
    <>
      {kind === 'strong' && (
        <Box style={{...FILL, inset: 6, borderRadius: 5, borderWidth: 2.2, borderColor: RED}} />
      )}
      <Sheen label={label} />
      <Words label={label} color={ink} />
    </>
  )
}

const BackMarks = ({label: {kind, w, h}}: {label: TearLabel}) =>
  kind === 'velcro' ? (
    <Hooks color="#FFFFFF29" />
  ) : (
    <Bar
      left={0.06 * w}
      top={0.18 * h}
      width={0.64 * w}
      height={0.44 * h}
      color="#FFFFFF80"
      style={{borderRadius: '50%', transform: 'rotate(-0.3rad)'}}
    />
  )

/** A slanting stroke of light. */
function Sheen({label: {w, h}}: {label: TearLabel}) {
  const slant = Math.atan2(0.24 * w, h)
  const width = 0.12 * w * Math.cos(slant)
  return (
    <Bar
      left={0.26 * w - width / 2}
      top={-h / 2}
      width={width}
      height={2 * h}
      color="#FFFFFF6B"
      style={{transform: `rotate(${slant}rad)`}}
    />
  )
}

const Hooks = ({color}: {color: string}) =>
  [26, 50, 74].map(part => (
    <Box
      key={part}
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        top: `${part}%`,
        height: 2,
        backgroundColor: color,
      }}
    />
  ))

const GLINTS = [
  {left: 0.18, width: 0.12, color: '#FFFFFF52'},
  {left: 0.36, width: 0.05, color: '#FFFFFF38'},
]

/** A tab with a number shows where to pull. */
function FilmMarks({label}: {label: TearLabel}) {
  const {w, h, liftCorner = 0} = label
  const right = liftCorner === 1 || liftCorner === 2
  const bottom = liftCorner >= 2
  return (
    <>
      <Box
        style={{
          position: 'absolute',
          width: w,
          height: 0.22 * h,
          ...gradient(180, ['#FFFFFF4D', '#FFFFFF00']),
        }}
      />
      {GLINTS.map(({left, width, color}) => (
        <Bar
          key={left}
          left={left * w}
          top={-0.3 * h}
          width={width * w}
          height={1.6 * h}
          color={color}
          style={{transform: 'rotate(0.5rad)'}}
        />
      ))}
      <Box style={{position: 'absolute', top: 0.64 * h, width: w, height: 1.2 * label.fs}}>
        <Words label={label} color="#466E9699" />
      </Box>
      <Box
        style={{
          position: 'absolute',
          [right ? 'right' : 'left']: 7,
          [bottom ? 'bottom' : 'top']: 7,
          width: 34,
          height: 22,
          borderRadius: 6,
          borderWidth: 1.8,
          borderColor: colors.ink,
          ...CENTRED,
          ...gradient(180, ['#6FB3FF', '#3D8BF2']),
        }}
      >
        <Text lines={1} style={{...print(14), lineHeight: 16, color: '#FFFFFF'}}>
          1
        </Text>
      </Box>
    </>
  )
}

const print = (fontSize: number) => ({fontSize, fontWeight: LABEL_WEIGHT})

/** The words of a label, centred. Their lines never wrap, as they were fitted before. */
const Words = ({label: {kind, lines, fs}, color}: {label: TearLabel; color: string}) => (
  <Box
    style={{
      ...FILL,
      left: -20,
      right: -20,
      justifyContent: 'center',
      transform: `translateY(${0.04 * fs}px)`,
      opacity: kind === 'clear' ? 0.92 : 1,
    }}
  >
    {lines.map(line => (
      <Text
        key={line}
        noHant
        lines={1}
        style={{...print(fs), lineHeight: 1.22 * fs, textAlign: 'center', color}}
      >
        {line}
      </Text>
    ))}
  </Box>
)

type BarProps = {
  left: number
  top: number
  width: number
  height: number
  color: string
  style?: Style
}

const Bar = ({color, style, ...place}: BarProps) => (
  <Box style={{position: 'absolute', ...place, backgroundColor: color, ...style}} />
)
