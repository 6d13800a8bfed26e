/*
 * Starts one simulator in `beforeAll` for the tests of the importing test file, and creates homes
 * and phones on it. The exports read `simulator` when called, so they work in tests and later
 * hooks, not while modules load.
 */
import { startSimulator, type Simulator } from '../server'
import { inspectAt, type TestHome } from './inspect'
import { ApiClient, testSecret } from './phone'

export type { TestHome }

let simulator: Simulator

beforeAll(async () => {
  simulator = await startSimulator({ secret: testSecret })
})
afterAll(() => simulator.close())

export const simulatorUrl = () => simulator.url
export const newPhone = () => new ApiClient(simulator.url)

export const inspect = <T = unknown>(method: string, path: string, body?: object) =>
  inspectAt<T>(simulator.url, method, path, body)

export const createHome = (wanted: object = {}) => inspect<TestHome>('POST', 'homes', wanted)

/** A client that is signed in and connected to its home. */
export async function phoneAt(home: TestHome, who: { account: string; password: string } = home) {
  // `link` greets the gateway with the `mqttInfo` that `signIn` stores, so signing in comes first.
  const phone = newPhone()
  await phone.signIn(who.account, who.password)
  await phone.link(home.gwId)
  return phone
}
