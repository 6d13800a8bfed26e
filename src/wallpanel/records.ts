/*
 * Content of wall panels, in the format in which the panels store it. A small panel has pages, each
 * with a layout of cells. A large panel has categories with pages; switches are arranged in columns
 * with one or two slots. A large panel with first-generation firmware has one list of units. Fields
 * that the app doesn't know are written back unchanged.
 */

/** Item on a panel: a device, a scene or a tile. */
export type PanelItem =
  | { devId: string; ep: number }
  | { sceneId: string }
  /** Tile of the home screen, by its room and id. */
  | { zoneId: string; tileId: number }

export type ScreenCell =
  | { mode: 'dev'; devId: string; ep: number }
  | { mode: 'scene'; sceneId: string }
  | { mode: 'tile'; zoneId: string; tileId: number }

/** Page of a small panel. */
export interface ScreenPage {
  /** Layout: "1_3" has three cells side by side. */
  type: string
  /** Page number, from 1. */
  page: number
  /** Cell number → content of the cell. The first cell is "1". */
  devs: Record<string, ScreenCell>
}

export type SwitchEntry =
  | { type: 'switch' | 'light'; devId: string; ep: number }
  | { type: 'tile1' | 'tile2'; zoneId: string; tileId: number }
  | { type: 'null1' }

export interface CurtainPage {
  /** Device id of the opaque curtain, or of the only curtain. Empty if there is none. */
  devId0: string
  ep0: number
  /** Device id of the sheer curtain, which hangs behind the opaque curtain. */
  devId1?: string
  ep1?: number
  /** URL of the background picture. */
  bg?: string
  type?: string
}

export interface DevicePage {
  devId: string
  ep: number
}

/** Category of a large panel, with its pages. */
export interface ScreenComponent {
  component: string
  pages?: object[]
}
