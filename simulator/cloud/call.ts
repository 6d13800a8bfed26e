import { type World } from '../world'
import { type Account } from './accounts'
import { type Session } from './secrets'

/** A request that came through the checks, as the handlers see it. */
export interface OpenCall {
  world: World
  /** The phone that asks. */
  terminalId: string
  /** The address by which the phone reached the cloud. */
  host: string
  /** Fields of path, query and body together. */
  fields: Record<string, unknown>
  /** A field as text, empty when it is absent. */
  text(name: string): string
  file?: { mime: string; bytes: Buffer }
}

export interface Call extends OpenCall {
  account: Account
  pass: Session
}

/** In which the user of the phone reads. */
export const languageOf = ({ world, terminalId }: OpenCall) => world.languages.get(terminalId) ?? ''

export type Route = `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`

/** Handlers return the `data` of the reply, or throw a `Refusal`. */
export type Routes = Partial<Record<Route, (call: Call) => unknown>>
/** For those who are not signed in yet. */
export type OpenRoutes = Partial<Record<Route, (call: OpenCall) => unknown>>
