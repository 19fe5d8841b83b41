/*
 * Shows an officer through `DutyFace`: the officer decides the face, marks, gear and blush, and
 * the caller the rest, such as size.
 */
import {DutyFace} from './DutyFace.tsx'
import type {DutyOfficer} from './DutyOfficer.ts'
import type {DutyInput} from './duty.ts'

type OfficerFaceProps = Omit<DutyInput, 'expression' | 'marks' | 'gear' | 'blush'> & {
  officer: DutyOfficer
}

/** The face of an officer from the roster. */
export const OfficerFace = ({officer: {face, marks, gear, blush}, ...look}: OfficerFaceProps) => (
  <DutyFace {...look} expression={face} marks={marks} gear={gear} blush={blush} />
)
