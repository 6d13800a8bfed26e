import { type Route } from '@/app/navigation'
import { type DeviceCondition } from '@/app/tasks/types'

import { type PickerParams } from './actions/pickers/pick'
import { type CreateReturn } from './center/smartMain'
import { type ConditionTarget } from './conditions/conditionPicker'
import { type RecommendDevicesParams } from './recommend/recommendDevices'
import { type RoutineEditParams } from './routine/routineEdit'
import { type SceneEditParams } from './scene/sceneEdit'
import { type SceneNameParams } from './scene/sceneName'
import { type Sensor } from './security/modes'
import { type SecurityEditParams } from './security/securityEdit'
import { type TimerEditParams } from './timer/timerEdit'

interface TaskPickerParams extends PickerParams {
  /** Id of the edited timer or routine; undefined for a new one. */
  taskId?: string
}

interface Endpoint {
  devId: string
  ep: number
  svcId: string
}

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Smart_Main: { createReturn?: CreateReturn } | undefined
    Smart_SceneCreate: SceneNameParams | undefined
    Smart_SceneEditInfo: SceneNameParams
    Smart_SceneEdit: SceneEditParams | undefined
    Smart_SceneSort: undefined
    Smart_SceneRecommend: undefined
    Smart_SceneRecommTaskEdit: RecommendDevicesParams
    Timer_TaskEdit: TimerEditParams
    Smart_SceneAddTask: PickerParams
    Timer_TaskAddScene: PickerParams & { sceneIds: string[] }
    Smart_Switch_Task: TaskPickerParams
    /** `selectType` is 1 to list timers, 2 to list routines. */
    Smart_Task_List: TaskPickerParams & { selectType: number }
    Smart_Message_Task: PickerParams
    Linkage_Task: RoutineEditParams
    Linkage_Programmer: RoutineEditParams
    Programmer_ExampleView: undefined
    Linkage_TriggerTask: ConditionTarget
    Linkage_TriggerDevice: ConditionTarget & Endpoint
    Linkage_SecuritySet: ConditionTarget
    Security_Set: SecurityEditParams | undefined
    Security_DeviceChoose: { securityType: number; securityList: Sensor[] }
    Security_DeviceTrriger: { trrigerList: DeviceCondition[] }
    Security_DeviceTrrigetSet: ConditionTarget & Endpoint
  }
}

const conditionPicker = () => require('./conditions/conditionPicker').ConditionPickerView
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
  { name: 'Linkage_Task', getComponent: () => require('./routine/routineEdit').RoutineEditView },
  {
    name: 'Linkage_Programmer',
    getComponent: () => require('./routine/programmeEdit').ProgrammeEditView,
  },
  {
    name: 'Programmer_ExampleView',
    getComponent: () => require('./routine/programmeExample').ProgrammeExampleView,
  },
  {
    name: 'Linkage_TriggerTask',
    getComponent: () => require('./conditions/triggerDevices').TriggerDevicesView,
  },
  { name: 'Linkage_TriggerDevice', getComponent: conditionPicker },
  {
    name: 'Linkage_SecuritySet',
    getComponent: () => require('./conditions/securityState').SecurityStateView,
  },
  { name: 'Security_Set', getComponent: () => require('./security/securityEdit').SecurityEditView },
  {
    name: 'Security_DeviceChoose',
    getComponent: () => require('./security/devicePickers').SensorPickerView,
  },
  {
    name: 'Security_DeviceTrriger',
    getComponent: () => require('./security/devicePickers').ArmingDevicesView,
  },
  { name: 'Security_DeviceTrrigetSet', getComponent: conditionPicker },
  {
    name: 'Smart_SceneRecommend',
    getComponent: () => require('./recommend/recommendMain').RecommendationsView,
  },
  {
    name: 'Smart_SceneRecommTaskEdit',
    getComponent: () => require('./recommend/recommendDevices').RecommendDevicesView,
  },
]
