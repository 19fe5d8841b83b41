/*
 * Tests dragging, turning and stretching on a surface with nothing else on it. The touch handlers
 * keep a map of the fingers that are down, and each move adds the change between two measurements
 * of that map to the Val objects that drive the box.
 */
import {useState} from 'react'
import {useTouchLayer} from '../platform/touch.ts'
import {Val} from '../platform/values.ts'
import {Box, Moving} from '../platform/views.tsx'

/** A box that moves with one finger. A second one turns and stretches it. */
export function TwoFingersPage() {
  const [place] = useState(() => ({
    x: new Val(60),
    y: new Val(20),
    rotate: new Val(),
    scale: new Val(1),
  }))
  const [fingers] = useState(() => new Map<number, {x: number; y: number}>())
  const ref = useTouchLayer({
    start(finger) {
      fingers.set(finger.id, finger)
      return true
    },
    move(finger) {
      // Has to come before the new position is stored, or both measurements would be equal and the
      // box would stay put.
      const before = between(fingers)
      fingers.set(finger.id, finger)
      const now = between(fingers)
      place.x.set(place.x.get() + now.x - before.x)
      place.y.set(place.y.get() + now.y - before.y)
      place.rotate.set(place.rotate.get() + now.angle - before.angle)
      place.scale.set((place.scale.get() * now.width) / before.width)
    },
    end: finger => void fingers.delete(finger.id),
  })
  return (
    <Box
      ref={ref}
      testId="drag"
      style={{height: 400, backgroundColor: '#BFE3FA', touchAction: 'none'}}
    >
      <Moving
        move={place}
        style={{width: 56, height: 56, borderRadius: 12, backgroundColor: '#8E6BFF'}}
      />
    </Box>
  )
}

function between(fingers: Map<number, {x: number; y: number}>) {
  // Fingers at (0, 0) and (0, 100) have centre y 50 and width 100. If the second moves to (0,
  // 200), the box moves down by 50 and doubles its scale, while the angle stays at 90.
  const [a = {x: 0, y: 0}, b = a] = fingers.values()
  const [dx, dy] = [b.x - a.x, b.y - a.y]
  return {
    x: (a.x + b.x) / 2,
    y: (a.y + b.y) / 2,
    width: Math.hypot(dx, dy) || 1,
    angle: (Math.atan2(dy, dx) * 180) / Math.PI,
  }
}
