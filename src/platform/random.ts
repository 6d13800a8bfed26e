/** 32 bits that nobody can guess: phones draw the beginning of such an id from their secure source. */
export const randomBits = () =>
  parseInt((globalThis as unknown as Expo).expo.uuidv4().slice(0, 8), 16)

interface Expo {
  expo: { uuidv4(): string }
}
