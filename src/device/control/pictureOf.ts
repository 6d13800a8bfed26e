import { settings } from '@/app/settings'

/** The cloud's picture at the path that a record or a catalogue names. */
export const pictureOf = (path: string | undefined) =>
  path ? { uri: settings.imageHost + path } : undefined
