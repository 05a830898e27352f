import { AppStorage } from '@/platform/storage/AppStorage';
import { getAnonymousId } from './ids';

test('a store that cannot be written gives no failure and one id for all', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(AppStorage, 'setItem').mockRejectedValue(new Error('disk full'));
  const [first, second] = await Promise.all([getAnonymousId(), getAnonymousId()]);
  expect(first).toMatch(/^anon_.{21}$/);
  expect([second, await getAnonymousId()]).toEqual([first, first]);
});
