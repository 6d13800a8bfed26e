import { startSimulator, type Simulator } from '../server'
import { Phone, testSecret } from './phone'

export interface TestHome {
  account: string
  password: string
  uid: string
  houseId: string
  gwId: string
  member: { account: string; password: string; uid: string }
  services: { devId: string; ep: number; svcId: string; name: string; zone: string }[]
}

let simulator: Simulator

beforeAll(async () => {
  simulator = await startSimulator({ secret: testSecret })
})
afterAll(() => simulator.close())

export const newPhone = () => new Phone(simulator.url)

export async function inspect<T>(method: string, path: string, body?: object): Promise<T> {
  const reply = await fetch(`${simulator.url}/inspect/${path}`, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  })
  if (!reply.ok) throw new Error(await reply.text())
  return (await reply.json()) as T
}

export const createHome = (wanted: object = {}) => inspect<TestHome>('POST', 'homes', wanted)

/** A phone that is signed in and linked to its home. */
export async function phoneAt(home: TestHome, who: { account: string; password: string } = home) {
  const phone = newPhone()
  await phone.signIn(who.account, who.password)
  await phone.link(home.gwId)
  return phone
}
