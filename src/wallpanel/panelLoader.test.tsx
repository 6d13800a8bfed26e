import { screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'

import { renderPage } from '../../jest/renderPage'
import { store, useService, type SevMap } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { PanelLoader } from './panelLoader'

function Editor() {
  const [opened] = useState(useService('panel', 2)?.attrId1)
  return <Text>{`opened with ${opened as string}`}</Text>
}

test.each([
  ['[1]', 'opened with [1]'],
  ['', 'opened with undefined'],
])('an editor waits for a document that was not reported yet: "%s"', async (attrValue, text) => {
  const panel = { devId: 'panel', ep: 2, svcId: '57', state: '1' }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { panel_2: panel } as unknown as SevMap })
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => ({
      devId,
      info: [{ ...item!, attrValue, status: 0 }],
    }))
  renderPage('Editor', () => (
    <PanelLoader devId="panel" epNum={2} title="">
      <Editor />
    </PanelLoader>
  ))
  await screen.findByText(text)
})
