/** What `npm run bench` is to show, in its ms. */
export const GOALS: Record<string, Record<string, number>> = {
  frame: {},
  opening: {},
  rest: {},
  moment: {},
}
