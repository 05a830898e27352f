import { canStore } from './AsyncStorage';

const DATABASE = 'lumo';
const TABLE = 'keys';
const KEY_NAME = 'storage-key';
const IV_LENGTH = 12;

let key: Promise<CryptoKey> | null = null;

function loadKey(): Promise<CryptoKey> {
  key ??= findOrMakeKey().catch((error) => {
    key = null;
    throw error;
  });
  return key;
}

function toPromise<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function findOrMakeKey(): Promise<CryptoKey> {
  // Not extractable, so that scripts can use the key but never read it.
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(TABLE);
  const database = await toPromise(opening);
  // A single transaction, so that two windows opened at the same time get the same key.
  const keys = database.transaction(TABLE, 'readwrite').objectStore(TABLE);
  const stored = await toPromise<CryptoKey | undefined>(keys.get(KEY_NAME));
  if (!stored) await toPromise(keys.put(created, KEY_NAME));
  database.close();
  return stored ?? created;
}

export async function seal(text: string): Promise<string> {
  if (!canStore) return text;
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const encrypted = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv },
    await loadKey(),
    new TextEncoder().encode(text),
  );
  return toBase64(new Uint8Array([...iv, ...new Uint8Array(encrypted)]));
}

/** Returns null if the text can't be restored, for example because the encryption key is gone. */
export async function unseal(sealed: string): Promise<string | null> {
  if (!canStore) return sealed;
  const currentKey = await loadKey();
  try {
    const bytes = Uint8Array.from(atob(sealed), (character) => character.charCodeAt(0));
    const iv = bytes.subarray(0, IV_LENGTH);
    const encrypted = bytes.subarray(IV_LENGTH);
    const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, currentKey, encrypted);
    return new TextDecoder().decode(text);
  } catch {
    return null;
  }
}

function toBase64(bytes: Uint8Array): string {
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}
