import { AppStorage } from '@/platform/storage/AppStorage';
import { pushService } from './pushService';

jest.mock('expo-device', () => ({ isDevice: true }));

// Android 13 and later report "denied" both before the first request and after a refusal.
const mockRefusal = async () => ({ status: 'denied', canAskAgain: true });
jest.mock('expo-notifications', () => ({
  getPermissionsAsync: mockRefusal,
  requestPermissionsAsync: mockRefusal,
}));

test('reports a permission as undetermined until the user has been asked for it', async () => {
  await AppStorage.clear();
  const permission = await pushService?.loadPermission();
  expect(await permission?.read()).toBe('undetermined');
  expect(await permission?.request()).toBe('denied');
  expect(await permission?.read()).toBe('denied');
});
