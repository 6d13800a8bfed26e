/*
 * Starts the simulator with settings from environment variables, then prints where to reach it and
 * how to sign in.
 */
import { networkInterfaces } from 'node:os'
import { demoAccount } from './home/people'
import { startSimulator } from './server'

async function main() {
  const secret = process.env.CLOUD_SECRET
  // Unset or empty means no seed, but `0` is a seed, since the text "0" is truthy.
  const seed = process.env.TERSE
  if (secret?.length !== 64)
    throw new Error(
      'CLOUD_SECRET must hold the 64 characters that the app signs its requests with.',
    )
  const host = process.env.HOST
  const { url } = await startSimulator({
    secret,
    port: Number(process.env.PORT ?? 4170),
    host,
    pages: true,
    terse: seed ? Number(seed) : undefined,
  })
  console.log(`Simulator ready on ${url}`)
  // This host stands for all interfaces, so phones need one of the machine's own IPv4 addresses.
  if (host === '0.0.0.0') {
    const addresses = Object.values(networkInterfaces()).flatMap((some = []) => some)
    for (const { address, family, internal } of addresses)
      if (family === 'IPv4' && !internal)
        console.log(`For phones in the same network: http://${address}:${new URL(url).port}`)
  }
  console.log(`Sign in as ${demoAccount.name} with the password ${demoAccount.password}`)
}

main().catch((problem: Error) => {
  console.error(problem.message)
  process.exit(1)
})
