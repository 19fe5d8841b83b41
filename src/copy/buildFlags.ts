/** What is fixed when the app is built: where it comes from, what it counts, what it sells. */

const site: string | undefined = import.meta.env.VITE_SITE_HOST

/** The maker's web site. The stand-in is a reserved name that leads nowhere. */
export const SITE_HOST = site ?? 'ombly.example'
export const FEEDBACK_ADDRESS: string =
  import.meta.env.VITE_FEEDBACK_ADDRESS ?? `feedback@${SITE_HOST}`

/** Installed from the maker's site, not from an app store. */
export const IS_SITE_APK: boolean = true
export const SITE_DOWNLOAD_URL = `https://${SITE_HOST}/android.html`

/** Where the newest version is announced. Empty: the app never asks. */
export const LATEST_VERSION_URL = site ? `https://${site}/version.json` : ''

/** Whether the app counts anonymous usage, and says so in the privacy texts. */
export const USAGE_STATS_LIVE: boolean = true
/** Where the counts are sent. Empty: nowhere. */
export const USAGE_STATS_ENDPOINT = site ? `https://${site}/api/stats` : ''

/** The reduced build for promotion: Chinese only, no partner mode, no links out. */
export const IS_PVQ_TOOL: boolean = false

/** Whether this platform has the in-app purchases that the tip jar needs. */
export const TIP_JAR_PLATFORM: boolean = false
export const TIP_IDS = ['small', 'medium', 'large'] as const
export type TipId = (typeof TIP_IDS)[number]

const TIP_PRODUCT_IDS: Record<TipId, string> = {
  small: 'co.ombly.app.tip.small',
  medium: 'co.ombly.app.tip.medium',
  large: 'co.ombly.app.tip.large',
}

export const tipIdOf = (productId: string) => TIP_IDS.find(id => TIP_PRODUCT_IDS[id] === productId)
