import type {ComponentType} from 'react'
import {BathBack, BathFront} from '../bathroom/BathViews.tsx'
import {BATHROOM} from '../bathroom/bathroom.ts'
import {BATH_RULES} from '../bathroom/rules.ts'
import {KitchenBack, KitchenFront} from '../kitchen/KitchenViews.tsx'
import {KITCHEN} from '../kitchen/kitchen.ts'
import {KITCHEN_RULES} from '../kitchen/rules.ts'
import {LivingBack} from '../living/LivingBack.tsx'
import {LIVING_ROOM} from '../living/livingRoom.ts'
import {LIVING_RULES} from '../living/rules.ts'
import type {RoomSceneId} from '../sceneArt.ts'
import type {InRoom, Room} from './Room.ts'
import type {RoomRules} from './RoomRules.ts'
import type {RoomScene} from './scene.ts'

export const ROOMS: Record<
  RoomSceneId,
  {
    scene: RoomScene
    rules: RoomRules<Room>
    /** What hangs there, and what stands before it. */
    Back: ComponentType<InRoom>
    Front?: ComponentType<InRoom>
  }
> = {
  living: {scene: LIVING_ROOM, rules: LIVING_RULES, Back: LivingBack},
  bathroom: {scene: BATHROOM, rules: BATH_RULES, Back: BathBack, Front: BathFront},
  kitchen: {scene: KITCHEN, rules: KITCHEN_RULES, Back: KitchenBack, Front: KitchenFront},
}
