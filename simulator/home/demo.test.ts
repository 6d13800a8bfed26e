/** @jest-environment node */
import { serviceTypes } from '../devices'
import { World } from '../world'
import { moveIn } from './people'

test('the demo home has every type of device, and all of it is where it should be', () => {
  const world = new World('s'.repeat(64))
  moveIn(world)
  const home = world.gateways.get('d0cf5e0a1b2c3d4e')
  const services = [...(home?.services() ?? [])]
  const shown = new Set(services.map(({ type }) => type.svcId))
  expect([...serviceTypes.keys()].filter((svcId) => !shown.has(svcId))).toEqual([])

  const names = [...(home?.devices.values() ?? [])]
    .map(({ facts }) => facts.devName)
    .filter((name) => name !== 'Climate')
  expect(new Set(names).size).toBe(names.length)
  expect(home?.scenes.length).toBeGreaterThan(3)
  expect(world.messages.find(() => true).length).toBeGreaterThan(40)
  world.close()
})
