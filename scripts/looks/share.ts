import type {Guest} from './guest.ts'

/** Presses a button that shares a picture, and shows that picture over the page. */
export async function share({phone, press}: Guest, label: string) {
  await phone.evaluate(showShared)
  await press(label)
  await phone.getByAltText('Shared').waitFor()
}

/** Runs in the page: sharing opens the picture in a window, which becomes an image here. */
function showShared() {
  window.open = picture => {
    const image = document.body.appendChild(new Image())
    image.src = String(picture)
    image.alt = 'Shared'
    image.style.cssText =
      'position: fixed; inset: 0; width: 100%; height: 100%; object-fit: contain; background: #888'
    return window
  }
}
