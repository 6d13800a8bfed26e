export { SceneRunCard } from './scenes/sceneRunCard'
export { kinds as tileKindTable } from './tiles/kinds/table'
export { TileLook } from './tiles/homeTile'
