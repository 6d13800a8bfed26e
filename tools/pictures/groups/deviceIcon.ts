/*
 * Merges five groups of device pictures into one table; if two groups share a key, the later one
 * wins.
 */
import { type PictureTable } from '../picture'
import { addingGuides } from './deviceGuides'
import { controls } from './deviceControls'
import { locks } from './deviceLocks'
import { marks } from './deviceMarks'
import { music } from './deviceMusic'

export const deviceIcon: PictureTable = {
  ...marks,
  ...controls,
  ...locks,
  ...music,
  ...addingGuides,
}
