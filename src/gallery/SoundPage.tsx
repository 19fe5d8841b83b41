/*
 * Lists the sound files under assets as buttons, and each button plays its file through a player
 * of its own.
 */
import {Box, Scroll, TextView, Touchable} from '../platform/views.tsx'
import {fireShot} from '../services/sfx.ts'
import {useSfxPlayer} from '../services/useSfx.ts'

/**
 * Only the paths are needed, so the loaders that glob returns are not called.
 */
const files = Object.keys(
  import.meta.glob(['../../assets/**/*.{wav,ogg}', '!../../assets/music/*'], {query: '?url'}),
)

/** Every sound of the app except the songs, to listen to on a phone. */
export function SoundPage() {
  return (
    <Scroll inner={{padding: 16}} style={{height: '100%'}}>
      <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8}}>
        {files.map(file => (
          <Sound key={file} file={file.replace('../../', '')} />
        ))}
      </Box>
    </Scroll>
  )
}

/**
 * The label drops the folder and the extension: assets/sfx/tap.wav reads as tap. The sound starts
 * on touching down, not on letting go.
 */
function Sound({file}: {file: string}) {
  const player = useSfxPlayer(file)
  return (
    <Touchable
      onPressIn={() => fireShot(player)}
      style={{padding: 14, borderRadius: 12, background: '#21180F', color: '#FFFCF4'}}
    >
      <TextView>{file.replace(/^assets\/(sfx\/)?|\.\w+$/g, '')}</TextView>
    </Touchable>
  )
}
