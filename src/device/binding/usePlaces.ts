/*
 * Gives components a function that turns a zone into a place text, using the rooms and floors in
 * the store.
 */
import { useAppSelector } from '@/app/store'

import { roomOf } from '../picker/roomLabel'

/** Tells where a service is: "Ground floor/Kitchen". */
export function usePlaces() {
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  return (zone: string | undefined) => roomOf({ zone }, { roomlist, floorlist })
}
