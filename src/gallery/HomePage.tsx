import {BrickIcon, BrickLabel} from '../app/home/BrickLabel.tsx'
import {ANGRY, ANGRY_MARKS, FRETTING, HeroFace, RELIEVED} from '../app/home/HeroFace.tsx'
import {UpdateRow, UpdateTag} from '../app/home/UpdateTag.tsx'
import {Box, Scroll} from '../platform/views.tsx'

const MOODS = [...ANGRY_MARKS.map(mark => ({...ANGRY, mark})), FRETTING, RELIEVED]
const SIZES = [112, 69]

/** Home's smaller parts: the mascot in every mood, the news of a newer version, and bricks. */
export function HomePage() {
  return (
    <Scroll style={{height: '100%'}} inner={{gap: 24, padding: 20}}>
      {SIZES.map(size => (
        <Box key={size} style={{flexDirection: 'row', flexWrap: 'wrap', gap: size / 4}}>
          {MOODS.map((mood, i) => (
            <Box key={i} style={{width: size, height: size * 1.2}}>
              <HeroFace mood={mood} size={size} inset={0} />
            </Box>
          ))}
        </Box>
      ))}
      <Box style={{alignItems: 'flex-start'}}>
        <UpdateTag onPress={() => {}} />
      </Box>
      <UpdateRow version="1.5.0" onPress={() => {}} />
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 24}}>
        <BrickIcon size={84} />
        <BrickIcon size={24} />
        <BrickLabel type="button" label="Throw a brick at it 🧱" />
      </Box>
    </Scroll>
  )
}
