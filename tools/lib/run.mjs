import { Buffer } from 'node:buffer'
import { spawn } from 'node:child_process'
import { delimiter, join } from 'node:path'

/** Environment of the tools: installed packages are on the path, and telemetry is off. */
const ours = {
  PATH: [join(process.cwd(), 'node_modules/.bin'), process.env.PATH].join(delimiter),
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
}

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
    child.on('error', () => end(1))
    child.on('close', (code) => end(code ?? 1))
  })
}

export async function must(command, args, options) {
  const code = await run(command, args, options)
  if (code !== 0) process.exit(code)
}
