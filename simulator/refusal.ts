/** Error reply of the cloud (positive codes) or a gateway (negative codes). */
export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`Refused with ${code}`)
  }
}
