/**
 * Renders all pictures of the app and of the simulated cloud, and writes the registry that the
 * screens import. Name groups to render only those: `npm run pictures -- common weather cloud`.
 */
import { join } from 'node:path'
import { writeCloud } from './cloud'
import { writeGroup } from './files'
import { groups } from './groups'
import { launcher } from './launcher'
import { writeRegistry } from './registry'

const root = join(__dirname, '../..')

async function main() {
  const asked = process.argv.slice(2)
  const chosen = Object.entries({ ...groups, launcher }).filter(
    ([name]) => !asked.length || asked.includes(name),
  )
  await writeRegistry(join(root, 'src/ui/pictures'), groups)
  await Promise.all(chosen.map(([name, table]) => writeGroup(join(root, 'assets', name), table)))
  if (!asked.length || asked.includes('cloud')) await writeCloud(join(root, 'simulator/pictures'))
}

main().catch((error: unknown) => {
  console.error(error)
  process.exitCode = 1
})
