interface OneTimeCode {
  keyId: string | number
  code: string
}

let last: OneTimeCode | undefined

/**
 * Passes a one-time passcode to the page that shows it. It stays in memory and out of the route
 * parameters, so that it is never logged or persisted.
 */
export const oneTimeCode = {
  show(made: OneTimeCode) {
    last = made
  },
  of: (keyId: OneTimeCode['keyId']) => (last?.keyId === keyId ? last.code : ''),
  forget() {
    last = undefined
  },
}
