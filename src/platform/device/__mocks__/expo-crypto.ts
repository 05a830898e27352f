// Jest has no native modules, so this fake cipher only encodes the values.
module.exports = {
  ...jest.requireActual('expo-crypto'),
  AESEncryptionKey: { generate: async () => ({ encoded: async () => '' }) },
  AESSealedData: { fromCombined: (combined: string) => combined },
  aesEncryptAsync: async (bytes: Uint8Array) => ({
    combined: async () => Buffer.from(bytes).toString('base64'),
  }),
  aesDecryptAsync: async (sealed: string) => Uint8Array.from(Buffer.from(sealed, 'base64')),
};
