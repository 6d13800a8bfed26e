/*
 * What wall panels keep of their screen, as they keep it. Whatever else a record holds is the panel's own
 * and goes back with it.
 */

/** A service, a scene or a tile of the home. */
export type PanelItem =
  | { devId: string; ep: number }
  | { sceneId: string }
  /** Of the room's tiles. */
  | { zoneId: string; tileId: number }

export type ScreenCell =
  | { mode: 'dev'; devId: string; ep: number }
  | { mode: 'scene'; sceneId: string }
  | { mode: 'tile'; zoneId: string; tileId: number }

/** One page of the small panel. */
export interface ScreenPage {
  /** Names its division: "1_3" has three cells side by side. */
  type: string
  /** Counted from 1. */
  page: number
  /** By the number of the cell, from "1". */
  devs: Record<string, ScreenCell>
}

export type SwitchEntry =
  | { type: 'switch' | 'light'; devId: string; ep: number }
  | { type: 'tile1' | 'tile2'; zoneId: string; tileId: number }
  | { type: 'null1' }

export interface CurtainPage {
  /** The cloth, or the only curtain; an empty id where there is none. */
  devId0: string
  ep0: number
  /** The gauze behind it. */
  devId1?: string
  ep1?: number
  /** The address of a picture. */
  bg?: string
  type?: string
}

export interface DevicePage {
  devId: string
  ep: number
}

/** What the large panel shows of one category. */
export interface ScreenComponent {
  component: string
  pages?: object[]
}
