import { type ScreenProps } from '@/app/navigation'
import { inLandscape } from '@/ui'

import { AddDevicesView } from '../pickers/addDevices'
import { AddSceneView } from '../pickers/addScene'
import { AddTilesView } from '../pickers/addTiles'

/* Pickers for the landscape editor: they are in landscape too, and show more items in a row. */

export const AddDevices = inLandscape(AddDevicesView)
export const AddScenes = inLandscape((props: ScreenProps<'VudavO_AddScene'>) => (
  <AddSceneView {...props} perRow={3} />
))
export const AddTiles = inLandscape((props: ScreenProps<'VudavO_AddTile'>) => (
  <AddTilesView {...props} perRow={6} />
))
