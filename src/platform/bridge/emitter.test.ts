import { createEmitter } from './emitter'

test('drops invalid entries, and events that are invalid as a whole', () => {
  const emitter = createEmitter()
  const listener = jest.fn()
  emitter.addListener('svc_attrsChangeCallback', listener)
  emitter.addListener('dev_onlineChangeCallback', listener)
  emitter.addListener('gw_msgCallback', listener)

  const item = { endpoint: 1, svcId: '1', attrId: '1', attrValue: { any: 'thing' } }
  emitter.emit('svc_attrsChangeCallback', { devId: 'A', attrsInfo: [null, item, 5, {}] })
  emitter.emit('svc_attrsChangeCallback', { devId: 'A', attrsInfo: 'none' })
  emitter.emit('svc_attrsChangeCallback', null)
  emitter.emit('dev_onlineChangeCallback', { devId: 'A', isOnline: false, services: null })
  emitter.emit('dev_onlineChangeCallback', { devId: 'A', isOnline: true, services: { 1: 1 } })
  emitter.emit('gw_msgCallback', { msglist: [{ messageType: 1, messageCode: 10131 }] })
  expect(listener.mock.calls.flat()).toEqual([
    { devId: 'A', attrsInfo: [item] },
    { devId: 'A', isOnline: 1, services: { 1: '1' } },
    { msglist: [{ messageType: 1, messageCode: '10131' }] },
  ])
})
