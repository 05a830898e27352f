import { getRandomValues } from 'expo-crypto';

// Identifiers are drawn from the web's random source, which the phone's engine lacks.
if (!globalThis.crypto?.getRandomValues) {
  Object.assign(globalThis, { crypto: { ...globalThis.crypto, getRandomValues } });
}
