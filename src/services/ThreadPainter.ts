export type Context = OffscreenCanvasRenderingContext2D

/** Paints one canvas beside the app, on another thread, from what the app tells it. */
export type ThreadPainter<News> = {
  hear(news: News): void
  /**
   * One frame, on an empty canvas whose unit is the point. True when the next one is another, even without news; a
   * number when only one so many ms later is.
   */
  paint(context: Context, area: Area, now: number): boolean | number
  /** Gives back the pictures that it keeps. */
  drop?(): void
}

/** Of a canvas, in units; `ratio` is in pixels per unit. */
export type Area = {width: number; height: number; ratio: number}
