import { spawn } from 'node:child_process'

const quiet = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' }

/** Runs a command to its end and gives its exit code; its output goes where ours goes. */
export function run(command, args, { env, ...options } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      stdio: 'inherit',
      env: { ...process.env, ...quiet, ...env },
      ...options,
    })
    child.on('error', () => resolve(1))
    child.on('exit', (code) => resolve(code ?? 1))
  })
}

export async function must(command, args, options) {
  const code = await run(command, args, options)
  if (code !== 0) process.exit(code)
}
