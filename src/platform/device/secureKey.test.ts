const mockKeyStore = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => mockKeyStore.get(name) ?? null,
  setItemAsync: async (name: string, key: string) => void mockKeyStore.set(name, key),
}));

type Key = { encoded: () => Promise<string> };
let mockKeyCount = 0;
jest.mock('expo-crypto', () => {
  const makeKey = (name: string): Key => ({ encoded: async () => name });
  return {
    AESEncryptionKey: { generate: async () => makeKey(`${++mockKeyCount}`), import: makeKey },
    AESSealedData: { fromCombined: (sealed: string) => sealed },
    aesEncryptAsync: async (bytes: Uint8Array, key: Key) => ({
      combined: async () => `${await key.encoded()}:${bytes}`,
    }),
    aesDecryptAsync: async (sealed: string, key: Key) => {
      const [name, bytes = ''] = sealed.split(':');
      if (name !== (await key.encoded())) throw new Error('another key');
      return Uint8Array.from(bytes.split(','), Number);
    },
  };
});

function startApp(): typeof import('./secureKey') {
  jest.resetModules();
  return require('./secureKey');
}

test('texts that were encrypted at the same time can be read after a restart of the app', async () => {
  const sealed = await Promise.all(['登录态', '草稿'].map(startApp().seal));
  expect(await Promise.all(sealed.map(startApp().unseal))).toEqual(['登录态', '草稿']);
});
