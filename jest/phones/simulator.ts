/*
 * Runs the simulator as a child process for one test file and sends it the requests of the tests.
 * The hooks of `withSimulator` fill the shared `url`, so `inspect` works only once `beforeAll` has
 * finished.
 */
import { spawn } from 'node:child_process'
import { randomBytes } from 'node:crypto'
import { join } from 'node:path'

import { inspectAt } from '../../simulator/testing/inspect'

let url = ''

export const inspect = <T>(method: string, path: string, body?: object) =>
  inspectAt<T>(url, method, path, body)

/**
 * Call once in a test file: starts a simulator in its own process, and points the app's settings to
 * it.
 */
export function withSimulator() {
  let stop: (() => unknown) | undefined

  beforeAll(async () => {
    const secret = randomBytes(32).toString('hex')
    const simulator = spawn(process.execPath, ['--import', 'tsx', 'simulator/main.ts'], {
      cwd: join(__dirname, '../..'),
      env: { ...process.env, HOST: '127.0.0.1', PORT: '0', CLOUD_SECRET: secret },
      stdio: ['ignore', 'pipe', 'inherit'],
    })
    const ended = new Promise((resolve) => simulator.once('exit', resolve))
    stop = () => (simulator.kill(), ended)
    // With port 0 the system picks a free port, so the address is known only from the simulator's
    // output.
    url = await new Promise<string>((resolve, reject) => {
      // Once the address has arrived, this rejection changes nothing, as a promise settles only
      // once.
      void ended.then(() => reject(new Error('the simulator did not start')))
      simulator.stdout.on('data', (text) => {
        const [, address] = /ready on (\S+)/.exec(String(text)) ?? []
        if (address) resolve(address)
      })
    })
    Object.assign(process.env, { EXPO_PUBLIC_CLOUD_HOST: url, EXPO_PUBLIC_CLOUD_SECRET: secret })
  })

  afterAll(async () => void (await stop?.()))
}
