/** Thrown where the cloud (positive codes) or a gateway (negative codes) says no. */
export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`Refused with ${code}`)
  }
}
