import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { openMember, patchMember } from './memberDrafts';
import { useSkitCreateStore } from './useSkitCreateStore';

test('a member stays on the device as long as its story is written', async () => {
  jest.useFakeTimers();
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  const listKept = async () => {
    await jest.advanceTimersByTimeAsync(2000);
    return (await AppStorage.getAllKeys()).map((key) => key.split(':')[1]);
  };
  const place = 'first';
  openMember(place);
  patchMember(place, { userFields: { introduction: '守夜人' } });
  expect((await listKept()).sort()).toEqual(['skit']);
  useSkitCreateStore.getState().reset();
  expect(await listKept()).toEqual([]);
});
