import { getRandomValues } from 'expo-crypto';

// Ids are generated with the web's random source, which the phone's JavaScript engine lacks.
if (!globalThis.crypto?.getRandomValues) {
  Object.assign(globalThis, { crypto: { ...globalThis.crypto, getRandomValues } });
}
