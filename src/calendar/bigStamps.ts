import {STAMPS, type Stamp} from '../ui/faces/DutyOfficer.ts'

/** Large pictures of the stamps. */
export const BIG_STAMPS = Object.fromEntries(
  STAMPS.map(stamp => [stamp, `assets/calendar/stamp-${stamp}-big.png`]),
) as Record<Stamp, string>
