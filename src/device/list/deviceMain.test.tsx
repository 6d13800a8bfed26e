/*
 * Renders the device page against the real store and follows it from the loading text to the
 * finished list as reports arrive.
 */
import { act, screen } from '@testing-library/react-native'

import { renderPage } from '../../../jest/renderPage'
import { store, type SevMap, type SvcRecord } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'

import { DeviceListView } from './deviceMain'

test('the list is loading while the gateway has only reported the attributes of its devices', async () => {
  const report = (lamp: Partial<SvcRecord>) =>
    store.dispatch({ type: 'REQ_DEVLIST', sevlist: { lamp_1: lamp } as SevMap })
  const lamp = { devId: 'lamp', ep: 1, attrId1: '1' }
  // Set before rendering, because the page reads it as the initial state of its loading check.
  AppRunTime.loadedGwId = 'G'
  report(lamp)
  renderPage('Device_Main', DeviceListView)
  expect(await screen.findByText('Loading...')).toBeTruthy()
  // The category is what lets the page list the lamp.
  act(() => void report({ ...lamp, svcId: '1', devName: 'Lamp', category: 3 }))
  expect(await screen.findByText('1 devices in total')).toBeTruthy()
  expect(screen.queryByText('Loading...')).toBeNull()
})
