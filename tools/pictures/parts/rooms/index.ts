import { room, type Light } from '../room'
import { roomsToLiveIn } from './toLiveIn'
import { roomsToUse } from './toUse'

const plans = [...roomsToLiveIn, ...roomsToUse]

export const roomCount = plans.length

/** The room with that number, 300 by 200. */
export function drawRoom(number: number, light: Light): string {
  const plan = plans[number - 1]
  if (!plan) throw new Error(`No room ${number}`)
  return room(plan, light)
}
