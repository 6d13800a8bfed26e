import { spawn } from 'node:child_process'
import { delimiter, join } from 'node:path'

/** The tools of the installed packages are commands here, and none of them calls home. */
const ours = {
  PATH: [join(process.cwd(), 'node_modules/.bin'), process.env.PATH].join(delimiter),
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
}

const children = new Set()
process.on('exit', () => children.forEach((child) => child.kill()))
process.on('SIGTERM', () => process.exit(143))

/**
 * Runs a command to its end and gives its exit code; its output goes where ours goes. It ends with us
 * at the latest.
 */
export function run(command, args, { env, ...options } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      stdio: 'inherit',
      env: { ...process.env, ...ours, ...env },
      ...options,
    })
    const end = (code) => {
      children.delete(child)
      resolve(code)
    }
    children.add(child)
    child.on('error', () => end(1))
    child.on('exit', (code) => end(code ?? 1))
  })
}

export async function must(command, args, options) {
  const code = await run(command, args, options)
  if (code !== 0) process.exit(code)
}
