import type {Browser} from 'playwright-core'

/** A page of its own on a phone of the usual size. Its errors are told under `name`. */
export async function openPage(browser: Browser, name: string) {
  const page = await browser.newPage({
    viewport: {width: 412, height: 915},
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  })
  page.on('pageerror', error => console.error(`${name}: ${error.message}`))
  return page
}
