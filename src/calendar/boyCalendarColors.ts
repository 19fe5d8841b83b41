export const boyCalendarColors = {
  /** One for each week. */
  bands: ['#E9F3FD', '#F7E9F7', '#EBE8FD', '#E4EEFE', '#EEE6FB', '#F7E9F7'],
  node: '#FDFCFF',
  nodeRing: '#A7A3BD',
  number: '#8C889F',
  dash: '#C6C3F1',
  todayRing: '#B1C6F5',
  todayLines: '#3A6FF2',
  weekday: '#7F7B92',
} as const

/** The colour of the marks around angry faces. */
export const BOY_BURST = '#7C6CF0'
