import {createCanvas, loadImage} from '@napi-rs/canvas'
import {expect, test} from 'vitest'
import {ACTIVITY_IDS} from '../src/ui/activities.ts'
import {openHome, openPhone} from './openPhone.ts'
import type {PhonePage} from './phone.ts'
import {press} from './press.ts'

type Rgb = number[]

/** Brightness as eyes see it, from 0 to 1. */
function brightness(color: Rgb) {
  const [red, green, blue] = color.map(part =>
    part <= 10 ? part / 3294 : ((part / 255 + 0.055) / 1.055) ** 2.4,
  )
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!
}

function contrast(a: Rgb, b: Rgb) {
  const [dark, light] = [brightness(a), brightness(b)].sort((a, b) => a - b)
  return (light! + 0.05) / (dark! + 0.05)
}

/** Runs in the page. Finds the muted texts in sight, each with its colour and the place of its first letter. */
function findQuiet() {
  const inSight = [...document.querySelectorAll('#phone .text')].filter(text => {
    const {visibility} = getComputedStyle(text)
    const {top, bottom} = text.getBoundingClientRect()
    const isRead = visibility === 'visible' && /\w/.test(text.textContent)
    return isRead && top > 0 && bottom < innerHeight
  })
  return inSight.flatMap(text => {
    const color = getComputedStyle(text).color.match(/\d+/g)!.map(Number)
    if (!['118,101,88', '84,70,59'].includes(color.join())) return []
    const range = document.createRange()
    range.selectNodeContents(text)
    const {x, y, height} = range.getClientRects()[0]!
    return [{said: text.textContent, color, x: x + 3, y: y + height / 2}]
  })
}

async function findFaint(phone: PhonePage) {
  const texts = await phone.evaluate(findQuiet)
  await phone.addStyleTag({content: '#phone * {color: transparent !important}'})
  const picture = await loadImage(await phone.screenshot())
  const dots = createCanvas(picture.width, picture.height).getContext('2d')
  dots.drawImage(picture, 0, 0)
  return texts.flatMap(({said, color, x, y}) => {
    const [red, green, blue] = dots.getImageData(2 * x, 2 * y, 1, 1).data
    const ratio = contrast(color, [red!, green!, blue!])
    return ratio < 4.5 ? [`${said}: ${ratio.toFixed(2)}`] : []
  })
}

test.each(ACTIVITY_IDS)('muted texts can be read on cards of any colour: %s', async toy => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`})
  await phone.pass(8000)
  expect(await findFaint(phone)).toEqual([])
})

test('muted texts can be read on cards of any colour: a quiz', async () => {
  const phone = await openHome()
  await press(phone, 'Take a quiz')
  await press(phone, 'fight job')
  expect(await findFaint(phone)).toEqual([])
})
