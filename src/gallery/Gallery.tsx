import {type ComponentType, useState} from 'react'
import {Languages} from '../copy/Languages.tsx'
import {LANGS} from '../copy/language.ts'
import {resolveLang} from '../copy/locale.ts'
import {ChoiceContext, FIRST_CHOICE} from './choice.ts'
import './gallery.css'
import {boyAccentSkin, boySkin, girlSkin, SkinProvider} from '../theme/skin.ts'

/** Every file `NamePage.tsx` beside this one is a page; it exports its view under the same name. */
const pages = Object.entries(
  import.meta.glob<Record<string, ComponentType>>('./*Page.tsx', {eager: true}),
).map(([path, module]) => {
  const name = path.slice(2, -'.tsx'.length)
  return {name: name.replace(/Page$/, ''), Page: module[name]!}
})

const SKINS = {girl: girlSkin, boy: boySkin, accent: boyAccentSkin}

const CHOICES = {
  lang: [...LANGS, 'zhHant'],
  skin: Object.keys(SKINS),
  width: [160, 200, 240, 280, 320, 360, 400],
} as const

/** The address keeps what was chosen, as in `gallery?page=Kit&lang=zh&skin=boy&width=240`. */
export function Gallery() {
  const [asked, setAsked] = useState(() => new URLSearchParams(location.search))
  const change = (name: string, value: string) => {
    const next = new URLSearchParams(asked)
    next.set(name, value)
    history.replaceState(null, '', `?${next}`)
    setAsked(next)
  }
  const choice = {
    ...FIRST_CHOICE,
    ...Object.fromEntries([...asked].filter(([name]) => name in CHOICES)),
  }
  choice.width = Number(choice.width)
  const {Page} = pages.find(page => page.name === asked.get('page')) ?? pages[0]!
  return (
    <ChoiceContext value={choice}>
      <div className="gallery">
        {asked.has('bare') || (
          <nav>
            <select
              value={asked.get('page') ?? pages[0]!.name}
              onChange={event => change('page', event.target.value)}
            >
              {pages.map(({name}) => (
                <option key={name}>{name}</option>
              ))}
            </select>
            {Object.entries(CHOICES).map(([name, values]) => (
              <select
                key={name}
                value={String(choice[name as keyof typeof choice])}
                onChange={event => change(name, event.target.value)}
              >
                {values.map(value => (
                  <option key={value}>{value}</option>
                ))}
              </select>
            ))}
          </nav>
        )}
        <div className="page">
          <Languages lang={resolveLang(choice.lang)} hant={choice.lang === 'zhHant'}>
            <SkinProvider value={SKINS[choice.skin]}>
              <Page />
            </SkinProvider>
          </Languages>
        </div>
      </div>
    </ChoiceContext>
  )
}
