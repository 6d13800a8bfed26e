/** 32 cryptographically secure random bits. */
export const randomBits = () => crypto.getRandomValues(new Uint32Array(1))[0]!
