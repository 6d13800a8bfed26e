import { createEmitter } from './emitter'

test('an entry of the wrong form costs nothing but itself, a whole event of it is dropped', () => {
  const emitter = createEmitter()
  const heard = jest.fn()
  emitter.addListener('svc_attrsChangeCallback', heard)
  emitter.addListener('gw_msgCallback', heard)

  const item = { endpoint: 1, svcId: '1', attrId: '1', attrValue: { any: 'thing' } }
  emitter.emit('svc_attrsChangeCallback', { devId: 'A', attrsInfo: [null, item, 5, {}] })
  emitter.emit('svc_attrsChangeCallback', { devId: 'A', attrsInfo: 'none' })
  emitter.emit('svc_attrsChangeCallback', null)
  emitter.emit('gw_msgCallback', { msglist: [{ messageType: 1, messageCode: 10131 }] })
  expect(heard.mock.calls.flat()).toEqual([
    { devId: 'A', attrsInfo: [item] },
    { msglist: [{ messageType: 1, messageCode: '10131' }] },
  ])
})
