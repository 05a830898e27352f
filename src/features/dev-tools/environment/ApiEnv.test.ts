import { router } from 'expo-router';
import { hydrateApiUrlOverride } from '@/platform/env/apiEnvOverride';
import { apiClient } from '@/platform/server/apiClient';
import { fakeServer } from '@/platform/server/fakeServer';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { sharedConfig } from '@/shared/config/settings';
import { ApiEnv } from './ApiEnv';

const isSignedIn = () => useGlobalAuthStore.getState().isAuthenticated;
const signIn = () => UserAuthService.apply({ token: 'a', user: { user_id: '1' } });

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(router, 'canDismiss').mockReturnValue(false);
  jest.spyOn(router, 'replace').mockReturnValue();
  sharedConfig.serverUrls.pre = 'https://pre.lumo.example';
  await ApiEnv.apply(null);
  await signIn();
});

test('sends the next request to the chosen server, without the old session', async () => {
  const requests = fakeServer(() => ({}));
  await ApiEnv.apply('pre');
  expect(isSignedIn()).toBe(false);
  await apiClient.get('/ask');
  expect(requests[0]).toMatchObject({ baseURL: 'https://pre.lumo.example/api' });

  await signIn();
  await ApiEnv.apply('pre');
  expect(isSignedIn()).toBe(true);

  await hydrateApiUrlOverride(); // as at the next app start
  expect(ApiEnv.get()).toBe('pre');
});

test('changes nothing if the choice cannot be stored', async () => {
  jest.spyOn(AppStorage, 'setItem').mockRejectedValueOnce(new Error('存储已满'));
  await expect(ApiEnv.apply('pre')).rejects.toThrow('存储已满');
  expect(ApiEnv.get()).toBeNull();
  expect(isSignedIn()).toBe(true);
});
