/*
 * Shows two samples of each smash material, one untouched and one beaten up to the last stage
 * before bursting. Each sample owns a SmashRound, which its view and overlay share and which
 * useFrames drives. The damage is done by playing real blows on a made-up clock, not by setting a
 * stage.
 */
import {useEffect, useState} from 'react'
import {BURST} from '../activities/smash/Slab.ts'
import {SlabOverlay} from '../activities/smash/SlabOverlay.tsx'
import {SlabView} from '../activities/smash/SlabView.tsx'
import {SmashRound} from '../activities/smash/SmashRound.ts'
import {getSmashCopy} from '../activities/smash/smashCopy.ts'
import {type SmashMaterial, smashMaterials} from '../activities/smash/smashMaterials.ts'
import {useLang} from '../copy/useCopy.ts'
import {useFrames} from '../platform/frames.ts'
import {Box, Scroll} from '../platform/views.tsx'

const LINES = {
  zh: '那个人开会又当着所有人的面说我想太多，还让我笑一笑',
  en: 'AAAAAAAAARGH they said “calm down” again, twice!',
  ja: '会議でまた「気にしすぎ」って笑われた。しかも二回も',
  ko: '회의에서 또 예민하다는 말 들음. 그것도 두 번이나!',
}

/** Every slab, whole and just before it bursts. They can be hit. */
export function SlabsPage() {
  const lang = useLang()
  return (
    <Scroll
      style={{height: '100%'}}
      inner={{flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#F1E6D0'}}
    >
      {Object.values(smashMaterials).flatMap(material =>
        [false, true].map(broken => (
          <Sample key={`${material.id} ${broken} ${lang}`} material={material} broken={broken} />
        )),
      )}
    </Scroll>
  )
}

function Sample({material, broken}: {material: SmashMaterial; broken: boolean}) {
  const lang = useLang()
  const copy = getSmashCopy(lang)
  // The round is made once per mount. The page has the language in the key of each sample, so a
  // new language mounts a new sample with its own line.
  const [round] = useState(() => makeRound(material, LINES[lang]))
  // Running this again for the same round does no harm: the slab is already at the last stage, so
  // the loop ends at once.
  useEffect(() => {
    if (broken) breakAlmost(round)
  }, [round, broken])
  useFrames(now => round.frame(now))
  return (
    <Box style={{width: 360, height: 300, overflow: 'hidden'}}>
      <SlabView round={round} copy={copy} />
      <SlabOverlay round={round} copy={copy} />
    </Box>
  )
}

export function makeRound(material: SmashMaterial, text: string) {
  const round = new SmashRound({lang: 'en', lines: []})
  round.changeMaterial(material)
  round.resize(360, 300)
  round.startFrom([{id: 'line', text, createdAt: '', smashCount: 0}])
  return round
}

/** Hits the slab here and there, until one more blow would burst it. */
function breakAlmost(round: SmashRound) {
  // The slab is read once, so the loop relies on blows changing this same object, and on them
  // raising its stage: nothing else ends it.
  const {slab} = round.now
  // Each blow takes one simulated second in steps of 50 ms: seven frames of charging, from 0 to
  // 300, then the release, then thirteen frames from 350 to 950 before the next blow.
  for (let now = 0; slab.stage < BURST - 1; now += 1000) {
    round.startCharge(Math.random() * slab.width, Math.random() * slab.height)
    for (let ms = 0; ms < 350; ms += 50) round.frame(now + ms)
    round.endCharge(true)
    for (let ms = 350; ms < 1000; ms += 50) round.frame(now + ms)
  }
}
