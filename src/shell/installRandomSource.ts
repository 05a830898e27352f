import { getRandomValues } from 'expo-crypto';

// Ids are generated with `crypto.getRandomValues`, which the phone's JavaScript engine lacks.
if (!globalThis.crypto?.getRandomValues) {
  Object.assign(globalThis, { crypto: { ...globalThis.crypto, getRandomValues } });
}
