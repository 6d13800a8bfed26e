import { spawn, type ChildProcess } from 'node:child_process'
import { readFileSync } from 'node:fs'

import { inspectAt, type TestHome } from '../../simulator/testing/inspect'
import { ApiClient } from '../../simulator/testing/phone'

export type { TestHome }

/** Signing secret that the bundle under test was built with. */
const secret = () => readFileSync('.cache/signing-secret', 'utf8')

let simulator: ChildProcess
let url = ''

/** Starts the simulator as `npm start` does. Port 0 picks a free port. */
export async function startHome(port = 0) {
  simulator = spawn('node', ['--import', 'tsx', 'simulator/main.ts'], {
    env: { ...process.env, PORT: String(port), CLOUD_SECRET: secret() },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  url = await new Promise<string>((resolve, reject) => {
    simulator.once('exit', () => reject(new Error('the simulator did not start')))
    simulator.stdout?.on('data', (text) => {
      const ready = /ready on (\S+)/.exec(String(text))
      if (ready?.[1]) resolve(ready[1])
    })
  })
}

export const stopHome = () =>
  new Promise<void>((resolve) => {
    simulator.once('exit', () => resolve())
    simulator.kill()
  })

export const address = () => url

export const inspect = <T = unknown>(method: string, path: string, body?: object) =>
  inspectAt<T>(url, method, path, body)

export const createHome = (wanted: object = {}) => inspect<TestHome>('POST', 'homes', wanted)

/** Signs in a client without a screen, which acts as another user of the house. */
export async function otherClient(account: string, password: string, gwId: string) {
  const phone = new ApiClient(url, secret())
  await phone.signIn(account, password)
  expect(await phone.link(gwId)).toBe(0)
  return phone
}
