import { serviceTypes } from '../devices'
import { World } from '../world'
import { moveIn } from './people'

test('the demo home has every type of device, unique names, scenes and messages', () => {
  const world = new World('s'.repeat(64))
  moveIn(world)
  const home = world.gateways.get('D0CF5E0A1B2C')
  const services = [...(home?.services() ?? [])]
  const shown = new Set(services.map(({ type }) => type.svcId))
  // The demo home has devices of all types, except the types for unlisted and unsupported devices.
  const missing = [...serviceTypes.keys()].filter((svcId) => !shown.has(svcId))
  expect(missing).toEqual(['98', '99'])
  // A believable family home, not a list of all products.
  expect(services.length).toBeLessThanOrEqual(100)

  const names = services.map(({ facts }) => facts.svcName)
  expect(new Set(names).size).toBe(names.length)
  expect(home?.scenes.length).toBeGreaterThan(3)
  expect(world.messages.of(home?.gwId ?? '').length).toBeGreaterThan(40)
  world.close()
})
