/** Minutes and seconds, such as 2:44. A second that has begun counts whole. */
export function formatClock(length: number) {
  const seconds = Math.max(0, Math.ceil(length))
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}
