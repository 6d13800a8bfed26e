import { ecb } from '@noble/ciphers/aes.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { md5, sha1 } from '@noble/hashes/legacy.js'

// The vendor's cloud requires AES-ECB, MD5 and SHA-1. They are no longer secure, so don't use them
// for anything new.

const BLOCK = 16

export const sha1Hex = (text: string) => bytesToHex(sha1(utf8ToBytes(text)))
export const md5Hex = (text: string) => bytesToHex(md5(utf8ToBytes(text)))

function toBase64(bytes: Uint8Array) {
  let binary = ''
  for (const byte of bytes) binary += String.fromCharCode(byte)
  return btoa(binary)
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (char) => char.charCodeAt(0))

/**
 * AES cipher. The key's length (16, 24 or 32 bytes) selects AES-128, -192 or -256; any other length
 * throws.
 */
const aes = (key: string) => ecb(utf8ToBytes(key), { disablePadding: true })

/** Encrypts to Base64, with zero padding. */
export function encrypt(text: string, key: string) {
  const bytes = utf8ToBytes(text)
  const padded = new Uint8Array(Math.ceil(bytes.length / BLOCK) * BLOCK)
  padded.set(bytes)
  const cipher = aes(key)
  return padded.length ? toBase64(cipher.encrypt(padded)) : ''
}

/** Decrypts Base64 text. The zero padding stays at the end of the result. */
export function decrypt(text: string, key: string) {
  const bytes = aes(key).decrypt(fromBase64(text))
  return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
}
