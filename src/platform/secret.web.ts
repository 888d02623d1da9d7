import { del, get, set } from 'idb-keyval';

type Sealed = { key: CryptoKey; iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

// A page on plain http has no encryption: there the secret lasts until the page is loaded again.
const inMemory = new Map<string, string>();

/** Keeps a text encrypted. Each save makes a new key, which scripts can use but not read out. */
export async function saveSecret(name: string, value: string): Promise<void> {
  if (!window.isSecureContext) {
    inMemory.set(name, value);
    return;
  }
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(value));
  await set(name, { key, iv, data } satisfies Sealed);
}

export async function readSecret(name: string): Promise<string | null> {
  if (!window.isSecureContext) return inMemory.get(name) ?? null;
  const sealed = await get<Sealed>(name);
  if (!sealed) return null;
  const bytes = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, sealed.key, sealed.data);
  return new TextDecoder().decode(bytes);
}

export async function deleteSecret(name: string): Promise<void> {
  inMemory.delete(name);
  if (window.isSecureContext) await del(name);
}
