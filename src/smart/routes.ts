import { type Route } from '@/app/navigation'

import { type CreateReturn } from './center/smartMain'
import { type SceneEditParams } from './scene/sceneEdit'
import { type SceneNameParams } from './scene/sceneName'
import { type TimerEditParams } from './timer/timerEdit'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Smart_Main: { createReturn?: CreateReturn } | undefined
    Smart_SceneCreate: SceneNameParams | undefined
    Smart_SceneEditInfo: SceneNameParams
    Smart_SceneEdit: SceneEditParams | undefined
    Smart_SceneSort: undefined
    Timer_TaskEdit: TimerEditParams
  }
}

const sceneName = () => require('./scene/sceneName').SceneNameView

export const routes: Route[] = [
  { name: 'Smart_Main', getComponent: () => require('./center/smartMain').SmartMainView },
  { name: 'Smart_SceneCreate', getComponent: sceneName },
  { name: 'Smart_SceneEditInfo', getComponent: sceneName },
  { name: 'Smart_SceneEdit', getComponent: () => require('./scene/sceneEdit').SceneEditView },
  { name: 'Smart_SceneSort', getComponent: () => require('./scene/sceneSort').SceneSortView },
  { name: 'Timer_TaskEdit', getComponent: () => require('./timer/timerEdit').TimerEditView },
]
