/**
 * Browsers have no secure storage. Secrets are stored in IndexedDB, encrypted with a key that
 * scripts can use but not export.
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

/** Resolves when the transaction is complete: until then, closing the page would lose the change. */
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

/**
 * Browsers only encrypt on pages with HTTPS. On other pages, secrets are kept in memory until the
 * page closes.
 */
export const secrets = isSecureContext ? inDatabase : inPage
