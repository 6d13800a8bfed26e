/** 32 cryptographically secure random bits. Phones take them from the start of a UUID. */
export const randomBits = () =>
  parseInt((globalThis as unknown as Expo).expo.uuidv4().slice(0, 8), 16)

interface Expo {
  expo: { uuidv4(): string }
}
