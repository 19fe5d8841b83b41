/** Tests for what comes back from the phone: an older app, or a damaged file, may have written it. */
import {isRecord} from '../services/json.ts'

export type FieldTest = (value: unknown) => boolean

export const isText = (value: unknown): value is string => typeof value === 'string'
/** Not infinite, as a damaged number may be. */
export const isNumber = (value: unknown): value is number => Number.isFinite(value)
/** A time in the form in which it is stored, which sorts as a text. */
export const isTime = (value: unknown): value is string =>
  isText(value) && /^\d{4}-/.test(value) && !Number.isNaN(Date.parse(value))
export const isFlag = (value: unknown): value is boolean => typeof value === 'boolean'
export const isList = (value: unknown): value is unknown[] => Array.isArray(value)
export const isTexts = (value: unknown): value is string[] => isList(value) && value.every(isText)

export const isOneOf =
  <T>(...values: T[]) =>
  (value: unknown): value is T =>
    values.includes(value as T)

/** The field may be missing, but not null. */
export const isOptional =
  (test: FieldTest): FieldTest =>
  value =>
    value === undefined || test(value)

export const isRecordOf =
  <T>(tests: {[Field in keyof T]-?: FieldTest}) =>
  (value: unknown): value is T =>
    isRecord(value) && Object.entries<FieldTest>(tests).every(([field, test]) => test(value[field]))
