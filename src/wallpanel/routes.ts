/*
 * Connects the wall panel screens to the app's navigation. Each route name occurs twice: in
 * `RouteParams`, which gives the type of the screen's parameters, and in `routes`, which gives the
 * function that returns its view. Keep both lists in step when a screen is added or renamed. The
 * parameter types come in through `type` imports, which leave no code behind, so the views'
 * modules are loaded only through the `require` calls in the `getComponent` functions.
 */
import { type Route } from '@/app/navigation'

import { type Panel } from './panelDocument'
import { type AddDevicesParams } from './pickers/addDevices'
import { type AddTilesParams } from './pickers/addTiles'
import { type PickerParams } from './pickers/pick'
import { type PageEditorParams } from './smallPanel/pageEditor'
import { type UnitsEditorParams } from './largePanelV1/unitsEditor'
import { type CurtainParams } from './largePanel/curtainSettings'
import { type PanelEditorParams } from './largePanel/panelEditor'

/**
 * Declaration merging adds these names to the app-wide `RouteParams`, so the path has to stay that
 * of the module to be extended. `ScreenProps<'VudavO_CellEdit'>` and similar types look up their
 * parameters here.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    VudavO_Setting: Panel & { viewType?: string }
    VudavO_Detail: Panel & { curPage?: number }
    /**
     * `curPage` is required here, unlike in `VudavO_Detail`, because the layout choice passes its
     * parameters on to `VudavO_ControlEdit`, whose type demands a page number.
     */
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

/**
 * The pickers for devices and tiles each serve a small-panel route and a large-panel route, so a
 * change to them affects both. The export is looked up by name at run time: if it is renamed in
 * its module, rename it here too.
 */
const addDevices = () => require('./pickers/addDevices').AddDevicesView
const addScene = () => require('./pickers/addScene').AddSceneView
const addTiles = () => require('./pickers/addTiles').AddTilesView

/**
 * Shared by the four screens from `largePanelV1`. The option only hides the navigation header; it
 * doesn't turn the screen.
 */
const inLandscape = { headerShown: false }

export const routes: Route[] = [
  { name: 'VudavO_Setting', getComponent: () => require('./smallPanel/panelPages').PanelPagesView },
  { name: 'VudavO_Detail', getComponent: () => require('./smallPanel/welcome').WelcomeView },
  {
    name: 'VudavO_CellEdit',
    getComponent: () => require('./smallPanel/layoutChoice').LayoutChoiceView,
  },
  {
    name: 'VudavO_ControlEdit',
    getComponent: () => require('./smallPanel/pageEditor').PageEditorView,
  },
  { name: 'VudavO_SortEdit', getComponent: () => require('./smallPanel/pageOrder').PageOrderView },
  { name: 'VudavO_AddDev', getComponent: addDevices },
  { name: 'VudavO_AddScene', getComponent: addScene },
  { name: 'VudavO_AddTile', getComponent: addTiles },
  {
    name: 'ZuzezI_SettingNew',
    getComponent: () => require('./largePanel/panelEditor').PanelEditorView,
  },
  {
    name: 'ZuzezI_ComSort',
    getComponent: () => require('./largePanel/categoryOrder').CategoryOrderView,
  },
  { name: 'ZuzezI_Add_Device', getComponent: addDevices },
  { name: 'ZuzezI_AddTile_New', getComponent: addTiles },
  {
    name: 'ZuzezI_Curtain_Set',
    getComponent: () => require('./largePanel/curtainSettings').CurtainSettingsView,
  },
  {
    name: 'ZuzezI_Curtain_TypeSet',
    getComponent: () => require('./largePanel/curtainType').CurtainTypeView,
  },
  {
    name: 'ZuzezI_Curtain_BgSet',
    getComponent: () => require('./largePanel/curtainBackground').CurtainBackgroundView,
  },
  {
    name: 'ZuzezI_Curtain_SortSet',
    getComponent: () => require('./largePanel/curtainOrder').CurtainOrderView,
  },
  {
    name: 'ZuzezI_Setting',
    getComponent: () => require('./largePanelV1/unitsEditor').UnitsEditorView,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddDev',
    getComponent: () => require('./largePanelV1/pickers').AddDevices,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddScene',
    getComponent: () => require('./largePanelV1/pickers').AddScenes,
    options: inLandscape,
  },
  {
    name: 'ZuzezI_AddTile',
    getComponent: () => require('./largePanelV1/pickers').AddTiles,
    options: inLandscape,
  },
]
