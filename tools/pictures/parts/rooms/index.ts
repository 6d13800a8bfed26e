import { room, type Light } from '../room'
import { roomsToLiveIn } from './toLiveIn'
import { roomsToUse } from './toUse'

const plans = [...roomsToLiveIn, ...roomsToUse]

export const roomCount = plans.length

/** Draws a room by its number, from 1, in a size of 300 × 200. */
export function drawRoom(number: number, light: Light): string {
  const plan = plans[number - 1]
  if (!plan) throw new Error(`No room ${number}`)
  return room(plan, light)
}
