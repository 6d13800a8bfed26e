import { type Route } from '@/app/navigation'

import { type PickerParams } from './actions/pickers/pick'
import { type CreateReturn } from './center/smartMain'
import { type SceneEditParams } from './scene/sceneEdit'
import { type SceneNameParams } from './scene/sceneName'
import { type TimerEditParams } from './timer/timerEdit'

interface TaskPickerParams extends PickerParams {
  /** The timer or routine that is being edited, while it is an old one. */
  taskId?: string
}

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Smart_Main: { createReturn?: CreateReturn } | undefined
    Smart_SceneCreate: SceneNameParams | undefined
    Smart_SceneEditInfo: SceneNameParams
    Smart_SceneEdit: SceneEditParams | undefined
    Smart_SceneSort: undefined
    Timer_TaskEdit: TimerEditParams
    Smart_SceneAddTask: PickerParams
    Timer_TaskAddScene: PickerParams & { sceneIds: string[] }
    Smart_Switch_Task: TaskPickerParams
    /** 1 for timers, 2 for routines. */
    Smart_Task_List: TaskPickerParams & { selectType: number }
    Smart_Message_Task: PickerParams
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
  {
    name: 'Smart_SceneAddTask',
    getComponent: () => require('./actions/pickers/addDevices').AddDevicesView,
  },
  {
    name: 'Timer_TaskAddScene',
    getComponent: () => require('./actions/pickers/addScene').AddSceneView,
  },
  {
    name: 'Smart_Switch_Task',
    getComponent: () => require('./actions/pickers/switchTask').SwitchTaskView,
  },
  {
    name: 'Smart_Task_List',
    getComponent: () => require('./actions/pickers/taskList').TaskListView,
  },
  {
    name: 'Smart_Message_Task',
    getComponent: () => require('./actions/pickers/messageTask').MessageTaskView,
  },
]
