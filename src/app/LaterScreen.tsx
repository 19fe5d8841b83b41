import {forLang, type LangTable} from '../copy/language.ts'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {setScreen} from '../root/navigation.ts'
import {Text} from '../text/Text.tsx'
import {NappingDiruvi} from '../ui/faces/DiruviFace.tsx'
import {InkPrimaryButton} from '../ui/InkPrimaryButton.tsx'
import {useSkin} from '../ui/skin.ts'
import {COLUMN, softCard} from '../ui/styles.ts'
import {colors, space} from '../ui/theme.ts'

const TEXTS: LangTable<{title: string; body: string}> = {
  en: {title: 'Not open yet.', body: 'We’re still building this one.'},
  zh: {title: '还没开门。', body: '这一页还在做。'},
  ja: {title: 'まだ準備中。', body: 'このページ、いま作ってるとこ。'},
  ko: {title: '아직 오픈 전.', body: '이 페이지는 아직 만드는 중이야.'},
}

/** Stands in for a screen that isn't built yet. */
export function LaterScreen() {
  const sk = useSkin()
  const {common} = useCopy()
  const {title, body} = forLang(TEXTS, useLang())
  return (
    <Box style={{...COLUMN, flex: 1, justifyContent: 'center', gap: 24, padding: space.gutter}}>
      <Box style={{...softCard(sk), alignItems: 'center', gap: 8, padding: 28}}>
        <NappingDiruvi
          size={96}
          fill={sk(colors.white)}
          ink={sk(colors.ink)}
          cheek={sk(colors.pink)}
        />
        <Text type="cardTitle">{title}</Text>
        <Text type="body" color="muted" style={{textAlign: 'center'}}>
          {body}
        </Text>
      </Box>
      <InkPrimaryButton label={common.backHome} onPress={() => setScreen('home')} />
    </Box>
  )
}
