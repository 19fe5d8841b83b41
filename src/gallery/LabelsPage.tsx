/*
 * Shows one label for each word of the current language, on the layout that gives its kind the
 * least width. The words come as one pool per kind. For each word, the page picks a spec for the
 * kind, lets makeLabel join spec and word, and passes the result to LabelFace.
 */
import type {LabelKind} from '../activities/tear/labels/labelKinds.ts'
import {LABEL_WORDS} from '../activities/tear/labels/labelWords.ts'
import {faceLayoutsFor, type LabelSpec, layoutFor} from '../activities/tear/labels/layouts.ts'
import {makeLabel} from '../activities/tear/labels/TearLabel.ts'
import {LabelFace} from '../activities/tear/view/LabelFace.tsx'
import {forLang} from '../copy/language.ts'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {useHantText} from '../text/Text.tsx'

/** Radius of the toy on a small phone. */
const R = 142

const SPECS = [layoutFor(['film', 'velcro']), layoutFor(['wrap']), ...faceLayoutsFor([])].flat()
/**
 * Snug specs are left out, a tie keeps the earlier spec, and a missing maxW counts as 0, so it
 * beats any positive one. The reduce has no start value and throws on an empty list: SPECS must
 * hold a spec that is not snug for each kind in LABEL_WORDS.
 */
const narrowest = (kind: LabelKind): LabelSpec =>
  SPECS.filter(spec => spec.kind === kind && !spec.snug).reduce((a, b) =>
    (b.maxW ?? 0) < (a.maxW ?? 0) ? b : a,
  )

/** Every word on the narrowest label that it can be on. */
export function LabelsPage() {
  const hantText = useHantText()
  const words = forLang(LABEL_WORDS, useLang())
  const labels = Object.entries(words).flatMap(([kind, pool]) =>
    pool.map((word, i) =>
      makeLabel(narrowest(kind as LabelKind), R, Math.random, hantText(word), i),
    ),
  )
  return (
    <Scroll
      style={{height: '100%'}}
      inner={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        gap: 10,
        padding: 12,
        backgroundColor: '#FFF8EE',
      }}
    >
      {labels.map(label => (
        <Box key={label.id}>
          <LabelFace label={label} />
        </Box>
      ))}
    </Scroll>
  )
}
