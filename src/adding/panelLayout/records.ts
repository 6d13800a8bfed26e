/** What a wall panel shows, as it keeps it: pages of cells on the small one, components on the large one. */
export type ScreenCell =
  { mode: 'dev'; devId: string; ep: number } | { mode: 'scene'; sceneId: string }

export interface ScreenPage {
  /** Names its division: "1_3" has three cells below each other. */
  type: string
  page: number
  devs: Record<string, ScreenCell>
}

export type SwitchEntry =
  | { type: 'switch' | 'light'; devId: string; ep: number }
  | { type: 'tile1' | 'tile2'; zoneId: string; tileId: number }
  | { type: 'null1' }

export interface ScreenComponent {
  component: string
  pages?: object[]
}
