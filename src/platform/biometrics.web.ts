/** Biometric authentication isn't available in browsers. */
export const biometryType = async () => undefined
export const authenticate = async () => false
