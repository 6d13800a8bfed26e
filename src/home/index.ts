export { SceneRunCard } from './scenes/sceneRunCard'
export { TapShield } from './tapShield'
