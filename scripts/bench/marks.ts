/** Runs in the page before its own scripts. The trace says how long the page's thread had worked at each mark. */
export function setMarks() {
  const mark = (name: string) => performance.mark(name)
  const markFrame = (name: string) =>
    requestAnimationFrame(() => {
      const {port1, port2} = new MessageChannel()
      port1.onmessage = () => mark(name)
      port2.postMessage(0)
    })
  for (const type of ['pointerdown', 'pointerup'])
    addEventListener(
      type,
      () => {
        mark(type)
        markFrame(`${type} answered`)
      },
      {capture: true},
    )
  const keep = URL.createObjectURL
  URL.createObjectURL = file => {
    mark('picture')
    return keep(file)
  }
  mark('begun')
  addEventListener('DOMContentLoaded', () => {
    const launch = document.getElementById('launch')
    if (!launch) return markFrame('shown')
    markFrame('moving')
    new MutationObserver(() => {
      if (!launch.hidden) return
      mark('closed')
      markFrame('shown')
    }).observe(launch, {attributes: true})
    const app = new MutationObserver(() => {
      if (!document.querySelector('.app > *')) return
      app.disconnect()
      markFrame('built')
    })
    app.observe(document.getElementById('phone')!, {childList: true, subtree: true})
  })
}
