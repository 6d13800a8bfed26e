import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { changeDocument } from './panelDocument'
import { isPage } from './smallPanel/pages'

const page = { type: '1_1', page: 1, devs: {} }

test.each([
  ['has saved it', true],
  ['has not', false],
])('after a timeout the document is read back: the panel %s', async (_, isSaved) => {
  let held = '[]'
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => ({
      devId,
      info: [{ ...item!, attrValue: held, status: 0 }],
    }))
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(async (_devId, [command]): Promise<SvcCmdsReply> => {
      if (isSaved) held = String(command!.cmdValue)
      throw new Error('no answer')
    })
  expect(await changeDocument({ devId: 'p', epNum: 2 }, isPage, () => [page])).toBe(isSaved)
})

test('race: a change that somebody else overwrites at the same moment is saved again', async () => {
  const his = { type: '1_1', page: 1, devs: { 1: { mode: 'dev', devId: 'his', ep: 1 } } }
  let held = '[]'
  let writes = 0
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => ({
      devId,
      info: [{ ...item!, attrValue: held, status: 0 }],
    }))
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [command]) => {
    held = writes++ ? String(command!.cmdValue) : JSON.stringify([his])
    return { devId, info: [{ ...command!, status: 0 }] } as SvcCmdsReply
  })
  const panel = { devId: 'p', epNum: 2 }
  expect(await changeDocument(panel, isPage, (present) => [...present, page])).toBe(true)
  expect(JSON.parse(held)).toEqual([his, page])
})

test('deleting one of two equal pages keeps the other one, even if the panel reports late', async () => {
  let held = JSON.stringify([page, page])
  let stale: string | undefined
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => {
      const attrValue = stale ?? held
      stale = undefined
      return { devId, info: [{ ...item!, attrValue, status: 0 }] }
    })
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [command]) => {
    stale = held
    held = String(command!.cmdValue)
    return { devId, info: [{ ...command!, status: 0 }] } as SvcCmdsReply
  })
  const panel = { devId: 'p', epNum: 2 }
  expect(await changeDocument(panel, isPage, (present) => present.slice(1))).toBe(true)
  expect(JSON.parse(held)).toEqual([page])
})
