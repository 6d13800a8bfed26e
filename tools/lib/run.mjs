import { Buffer } from 'node:buffer'
import { spawn } from 'node:child_process'
import { delimiter, join } from 'node:path'

/**
 * Environment of the tools: installed packages are on the path, and telemetry is off. `NODE_ENV` is
 * left to each tool: with "production" from outside, the tests fail.
 */
const ours = {
  NODE_ENV: undefined,
  PATH: [join(process.cwd(), 'node_modules/.bin'), process.env.PATH].join(delimiter),
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
}

/** Exit code of npm and tsx if what they run is killed by SIGKILL. */
const KILLED = 137

const children = new Set()
process.on('exit', () => children.forEach((child) => child.kill()))
process.on('SIGTERM', () => process.exit(143))

/**
 * Runs a command, and resolves with its exit code. The command's output is shown; with `isQuiet`,
 * only if the command fails. The child process is stopped when this process ends.
 */
export function run(command, args, { env, isQuiet, ...options } = {}) {
  return new Promise((resolve) => {
    const output = []
    const child = spawn(command, args, {
      stdio: isQuiet ? ['inherit', 'pipe', 'pipe'] : 'inherit',
      env: { ...process.env, ...ours, ...env },
      ...options,
    })
    const end = (code) => {
      children.delete(child)
      if (code !== 0) process.stderr.write(Buffer.concat(output))
      resolve(code)
    }
    children.add(child)
    for (const stream of [child.stdout, child.stderr])
      stream?.on('data', (part) => output.push(part))
    child.on('error', (error) => {
      console.error(error.message)
      end(1)
    })
    child.on('close', (code, signal) => {
      end(code ?? 1)
      if (signal === 'SIGKILL' || code === KILLED)
        console.error(`${command} was killed. Was there enough memory?`)
    })
  })
}

export async function must(command, args, options) {
  const code = await run(command, args, options)
  if (code !== 0) process.exit(code)
}
