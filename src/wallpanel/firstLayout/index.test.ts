import { store, type SevMap } from '@/app/store'
import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { sendInitialLayout } from './index'

const screen = { devId: 'panel', ep: 2, svcId: '57', state: '1' }

test.each([
  ['has reported an empty screen', { panel_2: screen }, 1],
  ['has reported its content', { panel_2: { ...screen, attrId1: '[{}]' } }, 0],
  ['has reported nothing yet', {}, 0],
])("a new panel that can't be read and %s", async (_, sevlist, count) => {
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: sevlist as unknown as SevMap })
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => ({ devId, info: [{ ...item!, status: -10001 }] }))
  const send = jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(
      async (devId, [command]) => ({ devId, info: [{ ...command!, status: 0 }] }) as SvcCmdsReply,
    )
  send.mockClear()
  await sendInitialLayout({ devId: 'panel', devType: 'gwq48' })
  expect(send).toHaveBeenCalledTimes(count)
})
