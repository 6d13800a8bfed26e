/**
 * A browser has no secure storage, so secrets lie encrypted in IndexedDB, under a key that scripts
 * can use but never read out.
 */
const KEY = 'key'

interface Sealed {
  iv: Uint8Array<ArrayBuffer>
  cipher: ArrayBuffer
}

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

function openDatabase() {
  const request = indexedDB.open('secrets', 1)
  request.onupgradeneeded = () => request.result.createObjectStore('secrets')
  return answer(request)
}

let database: Promise<IDBDatabase> | undefined

async function store(mode: IDBTransactionMode) {
  database ??= openDatabase()
  return (await database).transaction('secrets', mode).objectStore('secrets')
}

/** Done once the change is through for good: until then a page that is left takes it along. */
async function change(edit: (entries: IDBObjectStore) => IDBRequest) {
  const entries = await store('readwrite')
  edit(entries)
  await new Promise<void>((resolve, reject) => {
    entries.transaction.oncomplete = () => resolve()
    entries.transaction.onabort = () => reject(entries.transaction.error)
  })
}

let key: Promise<CryptoKey> | undefined
const encryptionKey = () => (key ??= loadKey())

async function loadKey() {
  const kept = await answer<CryptoKey | undefined>((await store('readonly')).get(KEY))
  if (kept) return kept
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  await change((entries) => entries.put(made, KEY))
  return made
}

const inDatabase = {
  async get(name: string): Promise<string | null> {
    const sealed = await answer<Sealed | undefined>((await store('readonly')).get(`secret:${name}`))
    if (!sealed) return null
    const { iv, cipher } = sealed
    const plain = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv },
      await encryptionKey(),
      cipher,
    )
    return new TextDecoder().decode(plain)
  },

  async set(name: string, value: string) {
    const iv = crypto.getRandomValues(new Uint8Array(12))
    const cipher = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await encryptionKey(),
      new TextEncoder().encode(value),
    )
    const sealed: Sealed = { iv, cipher }
    await change((entries) => entries.put(sealed, `secret:${name}`))
  },

  remove: (name: string) => change((entries) => entries.delete(`secret:${name}`)),
}

const held = new Map<string, string>()
const inPage: typeof inDatabase = {
  get: async (name) => held.get(name) ?? null,
  set: async (name, value) => void held.set(name, value),
  remove: async (name) => void held.delete(name),
}

/** Browsers encrypt at safe addresses only; elsewhere secrets last as long as the page. */
export const secrets = isSecureContext ? inDatabase : inPage
