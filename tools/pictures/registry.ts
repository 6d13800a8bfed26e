/*
 * Writes one TypeScript module per picture group, with a getter per table entry that requires the
 * asset chosen by `fileOf`. The source is built as a string, formatted by prettier and then saved
 * under the group's name.
 */
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { format } from 'prettier'
import { fileOf } from './files'
import { isShared, type PictureTable } from './picture'

const options = { parser: 'typescript', semi: false, singleQuote: true, printWidth: 100 } as const

/** Browsers are led to the finer file that most pictures have. */
function pictureCode(group: string, table: PictureTable, name: string): string {
  // A shared entry has no `scales`, so `isShared` must rule it out before the length is read.
  const entry = table[name]
  const code = `require('../../../assets/${group}/${fileOf(table, name)}')`
  const hasOneSize = entry && !isShared(entry) && entry.scales.length === 1
  return hasOneSize ? code : `sharp(${code})`
}

/** One module per group; each picture is loaded when it is first read, not at start-up. */
function groupModule(group: string, table: PictureTable): string {
  const getters = Object.keys(table).map(
    (name) => `get '${name}'(): Picture { return ${pictureCode(group, table, name)} },`,
  )
  // An empty group gets no imports, since nothing in its module would use them.
  const type = getters.length
    ? `import { type ImageSourcePropType as Picture } from 'react-native'\nimport { sharp } from './sharp'\n\n`
    : ''
  // The group name becomes an identifier here, so it must be valid as one; picture names are
  // quoted and may contain hyphens.
  return `// Made by tools/pictures.\n${type}export const ${group} = {\n${getters.join('\n')}\n}\n`
}

/**
 * The folder must already exist, and modules already in it are overwritten.
 */
export async function writeRegistry(folder: string, groups: Record<string, PictureTable>) {
  for (const [group, table] of Object.entries(groups)) {
    const source = await format(groupModule(group, table), options)
    await writeFile(join(folder, `${group}.ts`), source)
  }
}
