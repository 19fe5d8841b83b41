/** Users who like the officer can buy her a drink. It unlocks nothing. */
import {useEffect, useReducer, useRef, useState} from 'react'
import {
  BOY_CHARACTER,
  ComfortCharacter,
  type ComfortPalette,
} from '../../activities/comfort/ComfortCharacter.tsx'
import {getComfortCopy} from '../../activities/comfort/comfortCopy.ts'
import {TIP_JAR_PLATFORM, type TipId} from '../../copy/buildFlags.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {type TipPrices, type TipShop, tipShop} from '../../services/tipShop.ts'
import {storeRecord} from '../../services/unsaved.ts'
import {addTip, loadTipCount} from '../../store/tips.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {Chevron} from '../../ui/Chevron.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {TipMenu, TipThanks} from './TipSheets.tsx'

export function TipJar() {
  const palette = useRoot(isBoyMode) ? BOY_CHARACTER : undefined
  const shown = TIP_JAR_PLATFORM || tipShop.tipJarDevPreview()
  return shown && <TipJarCard shop={tipShop} palette={palette} />
}

export function TipJarCard({shop, palette}: {shop: TipShop; palette?: ComfortPalette}) {
  const {tip} = useCopy()
  const card = softCard(useSkin())
  const {officerLabel} = getComfortCopy(useLang())
  const {prices, sheet, count, thanksFor, busy, note, open, close, buy} = useTipJar(shop)
  if (!prices) return null
  const officer = <ComfortCharacter label={officerLabel} elder={!palette} palette={palette} />
  return (
    <>
      <PlainButton
        accessibilityLabel={`${tip.cardTitle}。${tip.cardSub}`}
        onPress={open}
        style={{...card, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14}}
      >
        <Box style={{width: 78, height: 78}}>
          <Box style={{transformOrigin: '0 0', transform: 'scale(0.75)'}}>{officer}</Box>
        </Box>
        <Box style={{flex: 1, gap: 2}}>
          <Text type="rowTitle">{tip.cardTitle}</Text>
          <Text type="rowSub" color="muted">
            {tip.cardSub}
          </Text>
        </Box>
        <Chevron />
      </PlainButton>
      {sheet === 'menu' && (
        <TipMenu prices={prices} busy={busy} note={note} onBuy={buy} onClose={close} />
      )}
      {sheet === 'thanks' && (
        <TipThanks tier={thanksFor} count={count} officer={officer} onClose={close} />
      )}
    </>
  )
}

const CLOSED = {
  sheet: undefined as 'menu' | 'thanks' | undefined,
  count: 0,
  thanksFor: 'small' as TipId,
  busy: undefined as TipId | undefined,
  note: undefined as 'pending' | 'failed' | undefined,
}

/** Counts a drink that was paid for. If the phone is full, it is stored later. */
const storeTip = (id = `${Date.now()}`) => storeRecord(`tips ${id}`, () => addTip(id))

const changed = (jar: typeof CLOSED, part: Partial<typeof CLOSED>) => ({...jar, ...part})

function useTipJar(shop: TipShop) {
  const [prices, setPrices] = useState<TipPrices | null>(null)
  const [jar, change] = useReducer(changed, CLOSED)
  const buying = useRef(false)

  useEffect(() => {
    let shown = true
    const take =
      <T,>(use: (value: T) => void) =>
      (value: T) => {
        if (shown) use(value)
      }
    const ignore = () => {}
    shop.loadTipPrices().then(take(setPrices), ignore)
    loadTipCount().then(
      take(count => change({count})),
      ignore,
    )
    const stop = shop.onLateTip((thanksFor, transactionId) => {
      storeTip(transactionId).then(
        take(count => change({count, thanksFor, note: undefined, sheet: 'thanks'})),
        ignore,
      )
    })
    return () => {
      shown = false
      stop()
    }
  }, [shop])

  async function buy(tier: TipId) {
    if (buying.current) return
    buying.current = true
    change({busy: tier, note: undefined})
    const {outcome, transactionId} = await shop
      .buyTip(tier)
      .catch(() => ({outcome: 'failed' as const, transactionId: undefined}))
    if (outcome === 'done') {
      const count = await storeTip(transactionId).catch(() => undefined)
      change({count: count ?? jar.count + 1, thanksFor: tier, sheet: 'thanks'})
    } else change({note: outcome})
    change({busy: undefined})
    buying.current = false
  }

  const open = () => change({sheet: 'menu', note: undefined, busy: undefined})
  /** Does nothing while the user is buying. */
  const close = () => {
    if (!buying.current) change({sheet: undefined})
  }
  return {...jar, prices, open, close, buy}
}
