// Jest has no native modules. This fake cipher only makes encrypted values look different.
module.exports = {
  ...jest.requireActual('expo-crypto'),
  AESEncryptionKey: { generate: async () => ({ encoded: async () => '' }) },
  AESSealedData: { fromCombined: (combined: string) => combined },
  aesEncryptAsync: async (bytes: Uint8Array) => ({
    combined: async () => Buffer.from(bytes).toString('base64'),
  }),
  aesDecryptAsync: async (sealed: string) => Uint8Array.from(Buffer.from(sealed, 'base64')),
};
