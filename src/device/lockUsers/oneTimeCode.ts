interface OneTimeCode {
  keyId: string | number
  code: string
}

let last: OneTimeCode | undefined

/** Hands a code from the page that has it made to the one that shows it, past all that is written down. */
export const oneTimeCode = {
  show(made: OneTimeCode) {
    last = made
  },
  of: (keyId: OneTimeCode['keyId']) => (last?.keyId === keyId ? last.code : ''),
  forget() {
    last = undefined
  },
}
