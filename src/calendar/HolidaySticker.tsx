import {toDevicePixel} from '../platform/pixels.ts'
import {PictureView} from '../platform/views.tsx'
import type {HolidayId} from './holidays.ts'

const sticker = (name: string) => `assets/holiday/sticker-${name}.png`

export const HOLIDAY_STICKERS: Record<HolidayId, string> = {
  newYear: sticker('party'),
  springFestival: sticker('lantern'),
  valentine: sticker('heart'),
  may20: sticker('letter'),
  qixi: sticker('stars'),
  midAutumn: sticker('moon'),
  halloween: sticker('pumpkin'),
  christmas: sticker('xmas'),
}

type HolidayStickerProps = {
  holiday: HolidayId
  /** Side lengths of the stamp's picture, and of the inked part in its middle. */
  image: number
  body: number
}

/** A sticker over the lower right corner of a stamp. */
export function HolidaySticker({holiday, image, body}: HolidayStickerProps) {
  const margin = (image - body) / 2
  const size = toDevicePixel(body * 0.5)
  return (
    <PictureView
      from={HOLIDAY_STICKERS[holiday]}
      style={{
        position: 'absolute',
        left: toDevicePixel(margin + body - 0.78 * size),
        top: toDevicePixel(margin + body - 0.8 * size),
        width: size,
        height: size,
        transform: 'rotate(-8deg)',
      }}
    />
  )
}
