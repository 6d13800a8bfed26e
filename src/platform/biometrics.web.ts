/** A browser has no sensor that it would let pages ask. */
export const biometryType = async () => undefined
export const isRecognised = async () => false
