/*
 * Starts the simulator after the preparation; with `--dev`, also the Expo web server, with both
 * processes given the same secret.
 */
import { prepare, prepareTools, signingSecret, simulated } from './lib/prepare.mjs'
import { run } from './lib/run.mjs'

const isDevelopment = process.argv.includes('--dev')
const port = process.env.PORT || '4170'
const CLOUD_SECRET = signingSecret()
const simulator = { env: { PORT: port, CLOUD_SECRET } }

if (isDevelopment) {
  await prepareTools()
  // Not awaited, so that the simulator can start beside it. When Expo ends, the whole script exits
  // with its code.
  void run('expo', ['start', '--web', '--port', process.env.APP_PORT || '8081'], {
    env: {
      ...simulated,
      EXPO_PUBLIC_CLOUD_SECRET: CLOUD_SECRET,
      EXPO_PUBLIC_CLOUD_HOST: process.env.EXPO_PUBLIC_CLOUD_HOST || `http://localhost:${port}`,
    },
  }).then((code) => process.exit(code))
  await run('tsx', ['watch', 'simulator/main.ts'], simulator)
} else {
  await prepare()
  process.exit(await run('tsx', ['simulator/main.ts'], simulator))
}
