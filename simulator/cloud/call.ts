import { type World } from '../world'
import { type Account } from './accounts'
import { type Session } from './secrets'

/** A parsed request with a valid signature, as route handlers get it. */
export interface OpenCall {
  world: World
  /** Id of the phone that sent the request. */
  terminalId: string
  /** Host name by which the phone reached the cloud. */
  host: string
  /** Parameters of path, query and body, merged. */
  fields: Record<string, unknown>
  /** A parameter as text; empty if missing. */
  text(name: string): string
  file?: { mime: string; bytes: Buffer }
}

export interface Call extends OpenCall {
  account: Account
  session: Session
}

/** Language of the user's phone. */
export const languageOf = ({ world, terminalId }: OpenCall) => world.languages.get(terminalId) ?? ''

export type Route = `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`

/** Handlers return the `data` of the reply, or throw a `Refusal`. */
export type Routes = Partial<Record<Route, (call: Call) => unknown>>
/** Routes that need no sign-in. */
export type OpenRoutes = Partial<Record<Route, (call: OpenCall) => unknown>>
