import {type ReactNode, useState} from 'react'
import {TIP_IDS, type TipId} from '../../copy/buildFlags.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box, type TextStyle} from '../../platform/views.tsx'
import type {TipPrices} from '../../services/tipShop.ts'
import {fitTypeIn, type TypeRampStep} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {blendHex, colors} from '../../theme/theme.ts'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {Kicker} from '../../ui/Kicker.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {DIALOG_PADDING, DialogCard} from '../sheets/Dialog.tsx'

const ramp = (...steps: [fontSize: number, lineHeight: number][]): TypeRampStep[] =>
  steps.map(([fontSize, lineHeight]) => ({fontSize, lineHeight}))

/** The lines of text on a tier. Each has the same size on all three tiers. */
const LINES = {
  name: {height: 21, inset: 8, ramp: ramp([17, 21], [15, 19], [14, 18], [13, 17], [12, 16])},
  note: {height: 14, inset: 8, ramp: ramp([11, 14], [10, 13], [9, 12])},
  price: {height: 19, inset: 28, ramp: ramp([16, 19], [14, 17], [12, 15])},
}

function typeOf(line: keyof typeof LINES, texts: string[], tierWidth: number) {
  const {height, inset, ramp} = LINES[line]
  const types = texts.map(text => fitTypeIn(text, ramp, {width: tierWidth - inset, height}))
  return types.reduce((least, type) => (type.fontSize < least.fontSize ? type : least))
}

const CUP_TYPE: Record<TipId, TextStyle> = {
  small: {fontSize: 26, lineHeight: 32},
  medium: {fontSize: 33, lineHeight: 40},
  large: {fontSize: 41, lineHeight: 50},
}

const Cups = ({tier}: {tier: TipId}) => (
  <Text lines={1} style={CUP_TYPE[tier]}>
    {useLang() === 'en' ? '☕' : '🧋'}
  </Text>
)

type TipMenuProps = {
  prices: TipPrices
  /** The tier that the user is buying. */
  busy?: TipId
  note?: 'pending' | 'failed'
  onBuy: (tier: TipId) => void
  onClose: () => void
}

export function TipMenu({prices, busy, note, onBuy, onClose}: TipMenuProps) {
  const {tip} = useCopy()
  const [width, setWidth] = useState(95)
  const tiers = TIP_IDS.map(id => ({id, ...tip.tiers[id], price: prices[id] ?? '…'}))
  const type = (line: keyof typeof LINES) =>
    typeOf(
      line,
      tiers.map(tier => tier[line]),
      width,
    )
  const types = {name: type('name'), note: type('note'), price: type('price')}
  return (
    <DialogCard onClose={onClose}>
      <Box style={{paddingInline: DIALOG_PADDING}}>
        <Kicker>{tip.kicker}</Kicker>
        <Text role="heading" type="headline" style={{marginTop: 4}}>
          {tip.title}
        </Text>
        <Text type="body" color="muted" style={{marginTop: 8}}>
          {tip.body}
        </Text>
      </Box>
      <Box
        style={{flexDirection: 'row', alignItems: 'flex-end', gap: 8, padding: '18px 14px 12px'}}
      >
        {tiers.map(tier => (
          <Tier
            key={tier.id}
            {...tier}
            types={types}
            busy={busy}
            onPress={() => onBuy(tier.id)}
            onWidth={tier.id === 'small' ? setWidth : undefined}
          />
        ))}
      </Box>
      <Box style={{gap: 12, paddingInline: DIALOG_PADDING}}>
        <Text
          type="small"
          color={note ? 'ink' : 'muted'}
          role={note && 'status'}
          style={{textAlign: 'center'}}
        >
          {note ? tip[note] : tip.fine}
        </Text>
        <Box style={{opacity: busy ? 0.45 : 1}} untouchable={busy !== undefined}>
          <SecondaryButton onCard label={tip.later} onPress={onClose} />
        </Box>
      </Box>
    </DialogCard>
  )
}

type TierProps = {
  id: TipId
  name: string
  note: string
  price: string
  types: Record<keyof typeof LINES, TextStyle>
  busy?: TipId
  onPress: () => void
  onWidth?: (width: number) => void
}

function Tier({id, name, note, price, types, busy, onPress, onWidth}: TierProps) {
  const sk = useSkin()
  const [white, yellow, pink] = [sk(colors.white), sk(colors.yellow), sk(colors.pink)]
  const fills = {
    small: white,
    medium: blendHex(yellow, white, 0.42),
    large: blendHex(pink, white, 0.18),
  }
  return (
    <PlainButton
      accessibilityLabel={`${name}，${note}，${price}`}
      disabled={busy !== undefined}
      busy={busy === id}
      onPress={onPress}
      onLayout={onWidth && (layout => onWidth(layout.width))}
      style={{
        ...softCard(sk, 18),
        flex: 1,
        alignItems: 'center',
        gap: 2,
        padding: '10px 4px',
        backgroundColor: fills[id],
        opacity: busy && busy !== id ? 0.45 : 1,
      }}
    >
      <Cups tier={id} />
      <Text lines={1} weight={700} color="ink" style={types.name}>
        {name}
      </Text>
      <Text lines={1} weight={500} color="muted" style={types.note}>
        {note}
      </Text>
      <Text
        lines={1}
        weight={700}
        color="ink"
        style={{
          ...types.price,
          marginTop: 6,
          padding: '4px 10px',
          borderRadius: 14,
          backgroundColor: blendHex(yellow, white, 0.75),
        }}
      >
        {busy === id ? '…' : price}
      </Text>
    </PlainButton>
  )
}

type TipThanksProps = {tier: TipId; count: number; officer: ReactNode; onClose: () => void}

export function TipThanks({tier, count, officer, onClose}: TipThanksProps) {
  const {tip} = useCopy()
  const {thanksTitle, thanksBody} = tip.tiers[tier]
  return (
    <DialogCard onClose={onClose}>
      <Box style={{gap: 10, paddingInline: DIALOG_PADDING}}>
        <Kicker>{tip.thanksKicker}</Kicker>
        {officer}
        <Text role="heading" type="headline" style={{textAlign: 'center'}}>
          {thanksTitle}
        </Text>
        <Text type="body" color="muted" style={{textAlign: 'center'}}>
          {thanksBody}
        </Text>
        {count > 0 && (
          <Text type="smallBold" style={{textAlign: 'center'}}>
            {tip.thanksCount(count)}
          </Text>
        )}
        <InkPrimaryButton label={tip.thanksOk} onPress={onClose} style={{marginTop: 6}} />
      </Box>
    </DialogCard>
  )
}
