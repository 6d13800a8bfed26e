/*
 * Turns a table of pictures into image files in one folder and removes whatever else lies there.
 * writeGroup draws the entries one after another and collects the names it has dealt with; the
 * clean-up relies on that set, so it has to come last, and an error before it means that nothing
 * is deleted. fileOf tells which file an entry ends up with, using the same extension rule as the
 * writing.
 */
import { existsSync } from 'node:fs'
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { isShared, type Picture, type PictureTable } from './picture'
import { MissingFontError, render } from './render'

const densityMark = (scale: number) => (scale === 1 ? '' : `@${scale}x`)

/**
 * Frames take precedence: a picture that has them becomes a GIF whatever its format says.
 */
const extensionOf = (picture: Picture) => (picture.frames ? 'gif' : picture.format)

/** File name of a picture. An entry of the table can use the file of another entry. */
export function fileOf(table: PictureTable, name: string): string {
  const entry = table[name]
  if (!entry) throw new Error(`No entry ${name}`)
  // Follows sameAs until it meets an entry with a picture of its own, so such references must not
  // form a ring. Entry 24 with sameAs '23' gives the file name of 23. The name has no density
  // mark.
  return isShared(entry) ? fileOf(table, entry.sameAs) : `${name}.${extensionOf(entry)}`
}

/** Writes a group's pictures, and deletes those that the table no longer has. */
export async function writeGroup(folder: string, table: PictureTable): Promise<void> {
  await mkdir(folder, { recursive: true })
  const written = new Set<string>()
  for (const [name, entry] of Object.entries(table)) {
    // A shared entry has no file of its own; fileOf leads to the one it borrows.
    if (isShared(entry)) continue
    for (const scale of entry.scales) {
      const file = `${name}${densityMark(scale)}.${extensionOf(entry)}`
      const path = join(folder, file)
      try {
        await writeFile(path, await render(entry, scale))
      } catch (error) {
        // Only a missing font is tolerated, and only if an earlier file exists. That file is then
        // added to the set below like a fresh one; otherwise the clean-up would delete it.
        if (!(error instanceof MissingFontError && existsSync(path)))
          throw new Error(`Cannot draw ${name}`, { cause: error })
        console.warn(`${file} stays as it is. ${error.message}`)
      }
      written.add(file)
    }
  }
  // Whatever is not in the set goes, so the folder must belong to this group alone. A subfolder
  // would make rm reject, as it is called without the recursive option.
  const stale = (await readdir(folder)).filter((file) => !written.has(file))
  await Promise.all(stale.map((file) => rm(join(folder, file))))
}
