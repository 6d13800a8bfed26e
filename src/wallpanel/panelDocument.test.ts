import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { changeDocument } from './panelDocument'
import { isPage } from './s/pages'

jest.mock('@/platform/bridge')

const page = { type: '1_1', page: 1, devs: {} }

test.each([
  ['has taken it', true],
  ['has not', false],
])('a save whose answer was lost is looked for: the panel %s', async (_, isTaken) => {
  let held = '[]'
  const { dev_readAttributesRequest, dev_svcCmdsRequest } = jest.mocked(TovikSDKManager)
  dev_readAttributesRequest.mockImplementation(async (devId, [item]) => ({
    devId,
    info: [{ ...item!, attrValue: held, status: 0 }],
  }))
  dev_svcCmdsRequest.mockImplementation(async (_devId, [command]): Promise<SvcCmdsReply> => {
    if (isTaken) held = String(command!.cmdValue)
    throw new Error('no answer')
  })
  expect(await changeDocument({ devId: 'p', epNum: 2 }, isPage, () => [page])).toBe(isTaken)
})
