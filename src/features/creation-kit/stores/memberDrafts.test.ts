import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { moveMember, openMember, patchMember, readMember, recordMember } from './memberDrafts';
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

test('a member written into the story is still known to be on its way to the library', () => {
  openMember('new');
  recordMember('new', readMember('new').draft).startSaving();
  moveMember('new', 'slot');
  expect(readMember('slot').unansweredSaves).toHaveLength(1);
});
