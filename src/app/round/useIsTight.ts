import {useWindowSize} from '../../platform/screen.ts'

/** Below this height all ways on are only in sight, without scrolling, when everything stands closer. */
const ROOM_FOR_ALL = 840

export const useIsTight = () => useWindowSize().height < ROOM_FOR_ALL
