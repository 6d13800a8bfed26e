/** Items of the lists that the gateway sends: floors, rooms, scenes and so on. */

export interface FloorInfo {
  floorId: string
  name: string
  num: string
  icon: string
}

export interface RoomInfo {
  zoneId: string
  name: string
  icon: string
  personal: string
  floorId: string
  num: string
  isSub: string
  masterZone: string
  favorites: string
  fnum: string
}

export interface SceneInfo {
  sceneId: string
  name: string
  icon: string
  state: string
  userId: string
  personal: string
  startRecomm: string
  endRecomm: string
  recommId: string
  num: string
  zoneId: string
  favorites: string
  zoneCtrl: string
  type: number
  priority: number
}

export interface TimeTask {
  iftttId: string
  name: string
  icon: string
  num: string
  state: string
  personal: string
  triggers: unknown[]
}

export interface LinkageTask {
  programId: string
  name: string
  icon: string
  num: string
  state: string
  personal: string
}

/** Binds a security mode (1 disarmed, 2 away, 3 home) to the task that arms its sensors. */
export interface SecurityModeBinding {
  id: string
  type: number
  /** "1": the house switches to this mode automatically when the task's conditions are met. */
  state: string
}

export interface TileRecord {
  tile: number
  hide: 0 | 1
  num: string
  svcs: { devId: string; ep: number }[]
  name?: string
}

export interface TileSet {
  zoneId: string
  tiles: TileRecord[]
  cbTiles: TileRecord[]
  enir: unknown[]
}
