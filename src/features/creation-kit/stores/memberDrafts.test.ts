import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { moveMember, openMember, patchMember, readMember, recordMember } from './memberDrafts';
import { useSkitCreateStore } from './useSkitCreateStore';

test('stores a cast member on the device until its story is dropped', async () => {
  jest.useFakeTimers();
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  const listKept = async () => {
    await jest.advanceTimersByTimeAsync(2000);
    return (await AppStorage.getAllKeys()).map((key) => key.split(':')[1]);
  };
  const memberKey = 'first';
  openMember(memberKey);
  patchMember(memberKey, { userFields: { introduction: '守夜人' } });
  expect((await listKept()).sort()).toEqual(['skit']);
  moveMember(memberKey, memberKey);
  expect(await listKept()).toEqual([]);
  recordMember(memberKey, readMember(memberKey).draft).startSaving();
  expect(await listKept()).toEqual(['skit']);
  const { setSkitUserId, forget } = useSkitCreateStore.getState();
  setSkitUserId('1');
  // The story stores only some fields of the member.
  moveMember(memberKey, 'slot');
  expect(await listKept()).toEqual(['skit']);
  forget('1');
  expect(await listKept()).toEqual([]);
});

test('remembers a pending save to the library when the member is written into the story', () => {
  openMember('new');
  recordMember('new', readMember('new').draft).startSaving();
  moveMember('new', 'slot');
  expect(readMember('slot').unansweredSaves).toHaveLength(1);
});
