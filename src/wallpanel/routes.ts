import { type Route } from '@/app/navigation'

import { type Panel } from './panelDocument'
import { type AddDevicesParams } from './pickers/addDevices'
import { type AddTilesParams } from './pickers/addTiles'
import { type PickerParams } from './pickers/pick'
import { type PageEditorParams } from './s/pageEditor'
import { type UnitsEditorParams } from './units/unitsEditor'
import { type CurtainParams } from './x/curtainSettings'
import { type PanelEditorParams } from './x/panelEditor'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    VudavO_Setting: Panel & { viewType?: string }
    VudavO_Detail: Panel & { curPage?: number }
    VudavO_CellEdit: Panel & { curPage: number }
    VudavO_ControlEdit: PageEditorParams
    VudavO_SortEdit: Panel
    VudavO_AddDev: AddDevicesParams
    VudavO_AddScene: PickerParams
    VudavO_AddTile: AddTilesParams
    ZuzezI_SettingNew: PanelEditorParams & { viewType?: string }
    ZuzezI_ComSort: { order: string[] }
    ZuzezI_Add_Device: AddDevicesParams
    ZuzezI_AddTile_New: AddTilesParams
    ZuzezI_Curtain_Set: CurtainParams
    ZuzezI_Curtain_TypeSet: CurtainParams
    ZuzezI_Curtain_BgSet: CurtainParams
    ZuzezI_Curtain_SortSet: CurtainParams
    ZuzezI_Setting: UnitsEditorParams
    ZuzezI_AddDev: AddDevicesParams
    ZuzezI_AddScene: PickerParams
    ZuzezI_AddTile: AddTilesParams
  }
}

const addDevices = () => require('./pickers/addDevices').AddDevicesView
const addScene = () => require('./pickers/addScene').AddSceneView
const addTiles = () => require('./pickers/addTiles').AddTilesView

const inLandscape = { headerShown: false }

export const routes: Route[] = [
  { name: 'VudavO_Setting', getComponent: () => require('./s/panelPages').PanelPagesView },
  { name: 'VudavO_Detail', getComponent: () => require('./s/welcome').WelcomeView },
  { name: 'VudavO_CellEdit', getComponent: () => require('./s/layoutChoice').LayoutChoiceView },
  { name: 'VudavO_ControlEdit', getComponent: () => require('./s/pageEditor').PageEditorView },
  { name: 'VudavO_SortEdit', getComponent: () => require('./s/pageOrder').PageOrderView },
  { name: 'VudavO_AddDev', getComponent: addDevices },
  { name: 'VudavO_AddScene', getComponent: addScene },
  { name: 'VudavO_AddTile', getComponent: addTiles },
  { name: 'ZuzezI_SettingNew', getComponent: () => require('./x/panelEditor').PanelEditorView },
  { name: 'ZuzezI_ComSort', getComponent: () => require('./x/categoryOrder').CategoryOrderView },
  { name: 'ZuzezI_Add_Device', getComponent: addDevices },
  { name: 'ZuzezI_AddTile_New', getComponent: addTiles },
  {
    name: 'ZuzezI_Curtain_Set',
    getComponent: () => require('./x/curtainSettings').CurtainSettingsView,
  },
  {
    name: 'ZuzezI_Curtain_TypeSet',
    getComponent: () => require('./x/curtainType').CurtainTypeView,
  },
  {
    name: 'ZuzezI_Curtain_BgSet',
    getComponent: () => require('./x/curtainBackground').CurtainBackgroundView,
  },
  {
    name: 'ZuzezI_Curtain_SortSet',
    getComponent: () => require('./x/curtainOrder').CurtainOrderView,
  },
  {
    name: 'ZuzezI_Setting',
    getComponent: () => require('./units/unitsEditor').UnitsEditorView,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddDev',
    getComponent: () => require('./units/pickers').AddDevices,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddScene',
    getComponent: () => require('./units/pickers').AddScenes,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddTile',
    getComponent: () => require('./units/pickers').AddTiles,
    options: inLandscape,
  },
]
