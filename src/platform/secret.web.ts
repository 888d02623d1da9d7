/*
 * Keeps strings encrypted in IndexedDB, with a map in memory as the fallback. A save puts the
 * value in the map first and takes it out once the sealed record is written. A read looks in the
 * map first, so a value whose write failed wins over an older stored one.
 */
import { del, get, set } from 'idb-keyval';

import { log } from './log';

type Sealed = { key: CryptoKey; iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

// Fallback where Web Crypto (plain http) or IndexedDB (some private windows) is unavailable; lasts until reload.
const inMemory = new Map<string, string>();

/** Encrypts and stores a string, each time with a new non-extractable key. */
async function seal(name: string, value: string): Promise<void> {
  // IndexedDB can store a `CryptoKey` as it is, so the key never has to be exported.
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(value));
  // Decryption needs this same key and iv, so all three are replaced together as one record.
  await set(name, { key, iv, data } satisfies Sealed);
}

async function unseal(name: string): Promise<string | null> {
  const sealed = await get<Sealed>(name);
  if (!sealed) return null;
  const bytes = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, sealed.key, sealed.data);
  return new TextDecoder().decode(bytes);
}

export async function saveSecret(name: string, value: string): Promise<void> {
  inMemory.set(name, value);
  if (!window.isSecureContext) return;
  await seal(name, value).then(
    () => inMemory.delete(name),
    (failure: unknown) => log('Secret kept in memory', name, failure),
  );
}

export async function readSecret(name: string): Promise<string | null> {
  const cached = inMemory.get(name);
  if (cached !== undefined || !window.isSecureContext) return cached ?? null;
  // A failed read or decryption gives null, just like a missing record.
  return unseal(name).catch((failure: unknown) => {
    log('Secret not readable', name, failure);
    return null;
  });
}

export async function deleteSecret(name: string): Promise<void> {
  inMemory.delete(name);
  if (window.isSecureContext) await del(name);
}
