import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { getItemAsync, setItemAsync } from 'expo-secure-store';

const KEY_NAME = 'storage-key';

let key: Promise<AESEncryptionKey> | null = null;

function loadKey(): Promise<AESEncryptionKey> {
  key ??= findOrMakeKey().catch((error) => {
    key = null;
    throw error;
  });
  return key;
}

async function findOrMakeKey(): Promise<AESEncryptionKey> {
  const stored = await getItemAsync(KEY_NAME);
  if (stored) return AESEncryptionKey.import(stored, 'base64');
  const created = await AESEncryptionKey.generate();
  await setItemAsync(KEY_NAME, await created.encoded('base64'));
  return created;
}

/** Encrypts a text with a key that was generated on this phone and is kept in its key store. */
export async function seal(text: string): Promise<string> {
  const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await loadKey());
  return (await sealed.combined('base64')) as string;
}

/** Returns null if the text can't be decrypted, for example because a new phone has another key. */
export async function unseal(sealed: string): Promise<string | null> {
  const currentKey = await loadKey();
  try {
    const bytes = await aesDecryptAsync(AESSealedData.fromCombined(sealed), currentKey);
    return new TextDecoder().decode(bytes);
  } catch {
    return null;
  }
}
