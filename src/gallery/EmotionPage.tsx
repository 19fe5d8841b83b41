import {useEffect} from 'react'
import {LangProvider} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {EmotionTypeResult} from '../quiz/emotion/EmotionTypeResult.tsx'
import {EmotionTypeRunner} from '../quiz/emotion/EmotionTypeRunner.tsx'
import {startQuiz} from '../root/quizzes.ts'
import {startRoot} from '../root/start.ts'
import {root, useRoot} from '../root/state.ts'

/** The emotion-type quiz, which the list of quizzes doesn't offer yet. If it is left, it starts again. */
export function EmotionPage() {
  const screen = useRoot(state => state.screen)
  useEffect(() => {
    const end = startRoot()
    const begin = () => {
      if (!['typeRun', 'typeResult'].includes(root.getState().screen)) startQuiz('persona')
    }
    begin()
    const endWatching = root.subscribe(begin)
    return () => {
      endWatching()
      end()
    }
  }, [])
  return (
    <LangProvider value="zh">
      <Box style={{height: '100%', maxWidth: 430}}>
        {screen === 'typeRun' && <EmotionTypeRunner />}
        {screen === 'typeResult' && <EmotionTypeResult />}
      </Box>
    </LangProvider>
  )
}
