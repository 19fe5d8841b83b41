/** Any line but the previous one. Nothing when all lines are the same as that. */
export function pickLine(lines: readonly string[], previous?: string) {
  if (lines.length < 2) return lines[0] ?? ''
  const others = previous ? lines.filter(line => line !== previous) : lines
  return others[Math.floor(Math.random() * others.length)]
}
