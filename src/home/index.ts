export { SceneRunCard } from './scenes/sceneRunCard'
