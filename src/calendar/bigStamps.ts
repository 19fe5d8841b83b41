import {STAMPS, type Stamp} from '../ui/faces/DutyOfficer.ts'

/** The stamps, large enough for a whole figure. */
export const BIG_STAMPS = Object.fromEntries(
  STAMPS.map(stamp => [stamp, `assets/calendar/stamp-${stamp}-big.png`]),
) as Record<Stamp, string>
