import { AppStorage } from '@/platform/storage/AppStorage';
import { pushService } from './pushService';

jest.mock('expo-device', () => ({ isDevice: true }));

// As Android 13 and later tell it: "denied" from the start, and after the first refusal too.
const mockRefusal = async () => ({ status: 'denied', canAskAgain: true });
jest.mock('expo-notifications', () => ({
  getPermissionsAsync: mockRefusal,
  requestPermissionsAsync: mockRefusal,
}));

test('the user is asked for messages once, and a refusal counts', async () => {
  await AppStorage.clear();
  const permission = await pushService?.loadPermission();
  expect(await permission?.read()).toBe('undetermined');
  expect(await permission?.request()).toBe('denied');
  expect(await permission?.read()).toBe('denied');
});
