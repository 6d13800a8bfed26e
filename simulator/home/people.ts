/*
 * Populates a world with accounts and three homes. Accounts come first, because the homes refer to
 * their uids; each home is then added through the world, and the two homes of the family go live
 * once they are filled.
 */
import { createHash } from 'node:crypto'
import { administrator, ordinary } from '../cloud/houses'
import { type World } from '../world'
import { demoHome, lakeHouse, showHome } from './demo'
import { addDemoHistory } from './demoHistory'
import { addDemoCameraEvents } from './demoCameraEvents'
import { addDemoTasks } from './demoTasks'

/** Hash of a password, which phones send in place of the password itself. */
export function digest(password: string): string {
  return createHash('md5').update(password).digest('hex')
}

export const demoAccount = { name: 'anna@example.com', password: 'Linden2025' }

/** Fixed ids, so that phones stay signed in over a restart of the simulator. */
const anna = { uid: '1000000001', houseId: '200000001', gwId: 'D0CF5E0A1B2C' }
const weekend = { houseId: '200000003', gwId: 'D0CF5E0A1B2E' }

/**
 * Creates the demo accounts, all with the demo password: the family, and one account for each
 * sign-in error.
 */
export function moveIn(world: World) {
  const { accounts } = world
  const password = digest(demoAccount.password)
  accounts.add(demoAccount.name, password, 'Anna', anna.uid)
  accounts.add('ben@example.com', password, 'Ben', '1000000002')
  accounts.add('new@example.com', password, 'Nora', '1000000003')
  // No time is later than Infinity, so this lock never runs out.
  accounts.add('locked@example.com', password, 'Luis', '1000000004').lockedUntil = Infinity
  accounts.add('forgetful@example.com', password, 'Finn', '1000000005').wrongPasswords = 2
  accounts.add('codes@example.com', password, 'Carla', '1000000006')
  accounts.useUpCodes('codes@example.com')

  const owner = { uid: anna.uid, role: administrator, houseNickname: 'Mum' }
  const house = world.addHome(demoHome, anna.gwId, owner, anna.houseId)
  house.members.push({ uid: '1000000002', role: ordinary, houseNickname: 'Dad' })
  const ben = accounts.byUid('1000000002')
  // The members list and the account are separate records, so the house is entered in both.
  if (ben) ben.houseId = house.houseId
  const gateway = world.gateways.get(anna.gwId)
  if (gateway) {
    // Tasks must come before the history, which looks up each event by name and skips what it
    // can't find. Without them, Film night would have no message, and Leaving home would match the
    // device of that name instead of the scene.
    addDemoTasks(gateway, anna.uid)
    addDemoHistory(gateway, world.messages)
    addDemoCameraEvents(gateway, world.cameraEvents)
    gateway.live()
  }
  // Passes a copy of the owner, so that the two houses don't share one member object and a new
  // nickname in one can't show up in the other.
  world.addHome(lakeHouse, weekend.gwId, { ...owner }, weekend.houseId)
  world.gateways.get(weekend.gwId)?.live()
  const account = accounts.byUid(anna.uid)
  account?.authorizedServices.push({
    id: '1',
    name: 'Voice assistant',
    oauthTime: Date.UTC(2025, 3, 2),
  })

  const host = accounts.add('host@example.com', password, 'Helena', '1000000007')
  const { gwId, houseId } = world.showHome
  world.addHome(showHome, gwId, { uid: host.uid, role: administrator, houseNickname: '' }, houseId)
}
