/** A home that a test has made for itself. */
export interface TestHome {
  account: string
  password: string
  uid: string
  houseId: string
  gwId: string
  member: { account: string; password: string; uid: string }
  services: { devId: string; ep: number; svcId: string; name: string; zone: string }[]
}

/** Asks or tells the simulator at an address; both unit tests and browser journeys do. */
export async function inspectAt<T>(
  url: string,
  method: string,
  path: string,
  body?: object,
): Promise<T> {
  const reply = await fetch(`${url}/inspect/${path}`, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  })
  if (!reply.ok) throw new Error(await reply.text())
  return (await reply.json()) as T
}
