/*
 * Puts the basic parts of the platform on one scrolling page, to be tried by hand. Ball and Drag
 * keep their positions in Val objects, which are created once and then changed from touch
 * handlers, so a movement needs no new render of the page. Drag also keeps a map of the fingers
 * that are down, and between turns that map into a centre, a distance and an angle. The sheet is
 * mounted only while the page's open state is true.
 */
import {useState} from 'react'
import {phone} from '../platform/phone.ts'
import {Sheet} from '../platform/Sheet.tsx'
import {useTouchLayer} from '../platform/touch.ts'
import {go, spring, Val} from '../platform/values.ts'
import {Box, Moving, Scroll, TextView, Touchable} from '../platform/views.tsx'

const GREETINGS = {
  en: 'Put the phone down. No, pick it up.',
  'zh-Hans': '先别发。让气泡替你挨打。',
  'zh-Hant': '先別發。讓氣泡替你挨打。',
  ja: '送信する前に、泡をつぶそう。',
  ko: '보내기 전에 거품부터 터뜨려요.',
}

/** The phone's own services: boxes, text, a spring, two fingers, a sheet, a pulse. */
export function PhonePage() {
  const [open, setOpen] = useState(false)
  return (
    <Scroll inner={{padding: 16, gap: 16}} style={{height: '100%'}}>
      <Box style={{flexDirection: 'row', gap: 8}}>
        {['#F24738', '#FF9D2E', '#FFE05D', '#8E6BFF'].map(color => (
          <Box key={color} style={{flex: 1, height: 40, borderRadius: 10, background: color}} />
        ))}
      </Box>
      {Object.entries(GREETINGS).map(([lang, text]) => (
        <TextView key={lang} lang={lang} style={{fontSize: 18, lineHeight: 26}}>
          {text}
        </TextView>
      ))}
      <Ball />
      <Drag />
      <Touchable
        onPress={() => {
          phone.haptic('medium')
          setOpen(true)
        }}
        style={{padding: 14, borderRadius: 12, background: '#21180F', color: '#FFFCF4'}}
      >
        <TextView style={{fontSize: 16, textAlign: 'center'}}>Open a sheet</TextView>
      </Touchable>
      {open && (
        <Sheet onClose={() => setOpen(false)} style={{background: '#21180F99'}}>
          <Touchable
            onPress={() => setOpen(false)}
            style={{margin: 'auto', padding: 40, borderRadius: 20, background: '#FFFCF4'}}
          >
            <TextView>Touch, or press the back button</TextView>
          </Touchable>
        </Sheet>
      )}
    </Scroll>
  )
}

const ball = {width: 56, height: 56, borderRadius: 28, background: '#F24738'}

function Ball() {
  const [x] = useState(() => new Val())
  const [far, setFar] = useState(false)
  return (
    <Touchable
      testId="ball"
      onPress={() => {
        // setFar does not change far inside this closure, so the spring below still sees the old
        // value: the first press has far false and goes to 260, the next one goes back to 0.
        setFar(!far)
        go(spring(x, far ? 0 : 260, {friction: 5, tension: 120}))
      }}
    >
      <Moving move={{x}} style={ball} />
    </Touchable>
  )
}

/** Moves with one finger; a second one turns and stretches it. */
function Drag() {
  const [place] = useState(() => ({
    x: new Val(60),
    y: new Val(20),
    rotate: new Val(),
    scale: new Val(1),
  }))
  // Fingers that are down, by id. A map keeps the place of a key that is set again, so a moving
  // finger does not swap the two ends that between measures.
  const [fingers] = useState(() => new Map<number, {x: number; y: number}>())
  const ref = useTouchLayer({
    start(finger) {
      fingers.set(finger.id, finger)
      return true
    },
    move(finger) {
      // Measure before and after storing the new position, and apply only the difference. A finger
      // that lands or lifts changes the map without touching place, so the box does not jump when
      // the centre shifts from one finger to the middle of two.
      const before = between(fingers)
      fingers.set(finger.id, finger)
      const now = between(fingers)
      place.x.set(place.x.get() + now.x - before.x)
      place.y.set(place.y.get() + now.y - before.y)
      place.rotate.set(place.rotate.get() + now.angle - before.angle)
      // Stretching is a ratio, not a sum: fingers that go from 100 to 150 apart make the box 1.5
      // times as large as it was.
      place.scale.set((place.scale.get() * now.width) / before.width)
    },
    end: finger => void fingers.delete(finger.id),
  })
  return (
    <Box
      ref={ref}
      testId="drag"
      style={{height: 160, borderRadius: 16, background: '#BFE3FA', touchAction: 'none'}}
    >
      <Moving move={place} style={{...ball, borderRadius: 12, background: '#8E6BFF'}} />
    </Box>
  )
}

function between(fingers: Map<number, {x: number; y: number}>) {
  // With one finger b falls back to a, so the centre is that finger, the angle is 0 and the width
  // is 1, which leaves turn and scale alone. Fingers at (0, 0) and (30, 40) give centre (15, 20),
  // width 50 and about 53 degrees. A third finger is ignored.
  const [a = {x: 0, y: 0}, b = a] = fingers.values()
  const [dx, dy] = [b.x - a.x, b.y - a.y]
  return {
    x: (a.x + b.x) / 2,
    y: (a.y + b.y) / 2,
    width: Math.hypot(dx, dy) || 1,
    angle: (Math.atan2(dy, dx) * 180) / Math.PI,
  }
}
