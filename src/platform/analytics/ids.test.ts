import { AppStorage } from '@/platform/storage/AppStorage';
import { getAnonymousId } from './ids';

test("returns the same id to all callers if storage can't be written", async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(AppStorage, 'setItem').mockRejectedValue(new Error('disk full'));
  const [first, second] = await Promise.all([getAnonymousId(), getAnonymousId()]);
  expect(first).toMatch(/^anon_.{21}$/);
  expect([second, await getAnonymousId()]).toEqual([first, first]);
});
