import {useEffect, useLayoutEffect, useRef, useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {Playing} from '../../platform/Playing.tsx'
import {phone} from '../../platform/phone.ts'
import {isReducedMotion, useWindowSize} from '../../platform/screen.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {root} from '../../root/state.ts'
import {Text, useHant} from '../../text/Text.tsx'
import {FILL} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {calmLaunchMoves, LOGO_WIDTH, launchMoves} from './launchMoves.ts'

/** A logo that can't move, whatever holds it up, keeps nobody from home. */
const LONGEST_MS = 6000

/** The logo leaves its place on the splash picture, drops onto the app's name, and home may come. */
export function LaunchSequence({onPlay}: {onPlay: () => void}) {
  const {width, height} = useWindowSize()
  const u = Math.min(width, height) / 100
  const chinese = useLang() === 'zh'
  const page = useRef<HTMLDivElement>(null)
  const logo = useRef<HTMLDivElement>(null)
  const picture = useRef<HTMLImageElement>(null)
  /** How far below its place the logo begins; unknown until its picture can be drawn. */
  const [fall, setFall] = useState<number>()

  useEffect(() => {
    const begin = () => setFall(middleOf(page.current!) - middleOf(logo.current!))
    picture.current!.decode().then(begin, begin)
  }, [])

  const ready = fall !== undefined
  useLayoutEffect(() => {
    if (ready) phone.hideSplash()
  }, [ready])
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => {
    if (ready) onPlay()
  }, [ready])

  // biome-ignore lint/correctness/useExhaustiveDependencies: counted from the first frame
  useEffect(() => {
    const late = setTimeout(() => {
      phone.hideSplash()
      onPlay()
      root.setState({launchDone: true})
    }, LONGEST_MS)
    return () => clearTimeout(late)
  }, [])

  const makeMoves = isReducedMotion() ? calmLaunchMoves : launchMoves
  const moves = ready ? makeMoves(u, fall, () => root.setState({launchDone: true})) : undefined
  return (
    <Box
      ref={page}
      style={{
        ...FILL,
        alignItems: 'center',
        justifyContent: 'center',
        paddingBottom: 7 * u,
        backgroundColor: colors.cream,
      }}
    >
      <Playing
        moves={moves?.column}
        style={{alignItems: 'center', visibility: ready ? undefined : 'hidden'}}
      >
        <Playing moves={moves?.logo} ref={logo} style={{marginBottom: 7.5 * u}}>
          <PictureView
            from="assets/logo-mark.png"
            ref={picture}
            style={{width: LOGO_WIDTH * u, height: (LOGO_WIDTH * u * 55) / 56}}
          />
        </Playing>
        <Playing moves={moves?.name} style={{marginBottom: 3.4 * u}}>
          {chinese ? <ChineseName width={42 * u} /> : <LatinName size={10.2 * u} line={1.16} />}
        </Playing>
        {chinese && (
          <Playing moves={moves?.latin} style={{marginBottom: 3.1 * u}}>
            <LatinName size={5 * u} line={1.2} />
          </Playing>
        )}
        <Playing
          moves={moves?.line}
          style={{
            width: 42 * u,
            height: 0.9 * u,
            borderRadius: 0.45 * u,
            backgroundColor: colors.ink,
            transformOrigin: 'left',
          }}
        />
      </Playing>
    </Box>
  )
}

function middleOf(element: HTMLElement) {
  const {top, height} = element.getBoundingClientRect()
  return top + height / 2
}

const ChineseName = ({width}: {width: number}) => (
  <PictureView
    from={useHant() ? 'assets/wordmark-hant.png' : 'assets/wordmark.png'}
    style={{width, height: (width * 336) / 1013}}
  />
)

const LatinName = ({size, line}: {size: number; line: number}) => (
  <Text
    lines={1}
    style={{fontSize: size, lineHeight: size * line, fontWeight: 900, color: colors.ink}}
  >
    OM<span style={{color: colors.red}}>BLY</span>
  </Text>
)
