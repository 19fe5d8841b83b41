import {Sheet} from '../../platform/Sheet.tsx'
import {toggleBoyMode} from '../../root/settings.ts'
import {keepTail} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {inkWash} from '../../ui/styles.ts'
import {colors, typeRamp} from '../../ui/theme.ts'

/** Partner mode speaks Chinese only. */
const TEXTS = {
  kicker: '哄她版',
  title: '这一版是给他用的。',
  body: '她生气了，他打开这版：先压 30 秒火，再决定怎么哄；想怼回去的话也能先写下来。首页、活动、日历都会换成他那套，随时能从首页右上角切回来。',
  agree: '切过去看看',
  decline: '不用，我就是气的那个',
}

/** Asks before everything turns blue: whoever is angry may have pressed the tag by chance. */
export function PartnerIntro({onClose}: {onClose: () => void}) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const agree = () => {
    onClose()
    toggleBoyMode()
  }
  return (
    <Sheet onClose={onClose} style={{backgroundColor: inkWash(tone, 0.55), padding: 22}}>
      <InkFrame
        tone={tone}
        fill={sk(colors.white)}
        style={{width: '100%', maxWidth: 420, margin: 'auto', padding: 22}}
      >
        <Text style={{...typeRamp.micro, color: sk(colors.red)}}>{TEXTS.kicker}</Text>
        <Text style={{...typeRamp.headline, marginTop: 4, color: sk(colors.ink)}}>
          {TEXTS.title}
        </Text>
        <Text style={{...typeRamp.body, margin: '12px 0 22px', color: sk(colors.muted)}}>
          {keepTail(TEXTS.body, 3)}
        </Text>
        <InkPrimaryButton sk={sk} label={TEXTS.agree} onPress={agree} />
        <PlainButton
          onPress={onClose}
          style={{height: 48, marginTop: 8, alignItems: 'center', justifyContent: 'center'}}
        >
          <Text style={{...typeRamp.small, fontWeight: 600, color: sk(colors.muted)}}>
            {TEXTS.decline}
          </Text>
        </PlainButton>
      </InkFrame>
    </Sheet>
  )
}
