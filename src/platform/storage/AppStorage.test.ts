import AsyncStorage from '@react-native-async-storage/async-storage';
import { keyValueStore } from '@/platform/device/keyValueStore';
import { AppStorage } from './AppStorage';

beforeEach(() => AsyncStorage.clear());

test('a write deletes every key outside the allowlist', async () => {
  const staying = ['authData', 'hasShownRandomWarning_default', '@tour_guide:skit_play_tour_v3'];
  const going = ['stray', 'hasShownRandomWarning', 'chat', 'skit_play_tour_v3'];
  for (const key of [...staying, ...going]) await keyValueStore.setItem(key, 'x');
  await AppStorage.removeItem('app:firstOpenAt');
  expect(await AppStorage.getAllKeys()).toHaveLength(7);

  await AppStorage.setItem('auth_last_phone', '{}');
  expect((await AppStorage.getAllKeys()).sort()).toEqual([...staying, 'auth_last_phone'].sort());
});

test('stores values encrypted', async () => {
  await AppStorage.setJson('authData', { token: 'secret-token' });
  const stored = JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));
  expect(stored).not.toContain('secret');
  expect(await AppStorage.getJson('authData')).toEqual({ token: 'secret-token' });
});
