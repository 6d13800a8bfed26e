/** 32 bits that nobody can guess. */
export const randomBits = () => crypto.getRandomValues(new Uint32Array(1))[0]!
