import {toggleBoyMode} from '../../root/settings.ts'
import {Dialog} from '../sheets/Dialog.tsx'

/** Partner mode speaks Chinese only. */
const TEXTS = {
  kicker: '哄她版',
  title: '这一版是给他用的。',
  body: '她生气了，他打开这版：先压 30 秒火，再决定怎么哄；想怼回去的话也能先写下来。首页、活动、日历都会换成他那套，随时能从首页右上角切回来。',
  agree: '切过去看看',
  decline: '不用，我就是气的那个',
}

/** Asks before partner mode turns everything blue: an angry user may have pressed the tag by accident. */
export function PartnerIntro({onClose}: {onClose: () => void}) {
  const agree = () => {
    onClose()
    toggleBoyMode()
  }
  return (
    <Dialog
      kicker={TEXTS.kicker}
      title={TEXTS.title}
      primary={{label: TEXTS.agree, onPress: agree}}
      quiet={{label: TEXTS.decline, onPress: onClose}}
      onClose={onClose}
    >
      {TEXTS.body}
    </Dialog>
  )
}
