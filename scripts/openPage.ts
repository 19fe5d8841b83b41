import type {Browser, Page} from 'playwright-core'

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

/** Starts the app and answers what it asks first. */
export async function openHome(page: Page, address: string) {
  await page.goto(address)
  await page.getByText('Agree', {exact: true}).tap()
  const later = page.getByText('Later', {exact: true}) // the news
  await later.waitFor()
  // Nothing answers that nobody can have seen yet.
  await page.waitForTimeout(700)
  await later.tap()
  await page.waitForTimeout(700)
}
