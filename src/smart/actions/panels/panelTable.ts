/*
 * Maps panel names to components, so that `ChoiceList` can draw the options of a choice by name.
 * The `Record` type makes a `PanelName` without an entry here a type error.
 */
import { type ComponentType } from 'react'

import { type PanelName } from '../commands/actionType'

import { PositionPanel } from './levelPanel'
import { LightOnOptions } from './lightOnOptions'
import { LightPanel } from './lightPanel'
import { type PanelProps } from './panelProps'
import { RangeHoodPanel } from './rangeHoodPanel'
import { SongPanel } from './songPanel'
import { UnlockPanel } from './unlockPanel'

export const panelTable: Record<PanelName, ComponentType<PanelProps>> = {
  curtain: PositionPanel,
  light: LightPanel,
  lightOn: LightOnOptions,
  lock: UnlockPanel,
  rangeHood: RangeHoodPanel,
  song: SongPanel,
}
