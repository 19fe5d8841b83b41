import {useWindowSize} from '../../platform/screen.ts'

/** In px. On lower windows, everything has to move closer together to keep all buttons in sight without scrolling. */
const ROOM_FOR_ALL = 840

export const useIsTight = () => useWindowSize().height < ROOM_FOR_ALL
