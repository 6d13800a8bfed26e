import { prepare } from './lib/prepare.mjs'
import { must } from './lib/run.mjs'

/*
 * Long random runs (fuzzing) of what the browser journeys try shortly: lost links and restarts, and
 * thousands of broken events and replies. `SEED` changes the random choices; `ROUNDS`, `EVENTS` and
 * `STARTS` set how many.
 */
await prepare()
const journeys = ['**/e2e/app/stateSync.test.ts', '**/e2e/**/*.stress.ts']
await must(
  'jest',
  [
    '-i',
    '-c',
    'jest.e2e.config.js',
    '--selectProjects',
    'browser',
    ...journeys.flatMap((one) => ['--testMatch', one]),
  ],
  {
    env: { ROUNDS: process.env.ROUNDS ?? '50' },
  },
)
