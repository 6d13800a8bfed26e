import { prepare } from './lib/prepare.mjs'
import { must } from './lib/run.mjs'

/*
 * Runs random tests (fuzzing) for much longer than the normal tests do. They try lost links and
 * restarts, and thousands of broken events and replies. `SEED` changes the random choices;
 * `ROUNDS`, `EVENTS` and `STARTS` set the number of rounds, events and app starts.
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
