import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { nextTick } from '@/shared/util/timing';
import { UserHabit } from './UserHabit';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

beforeEach(() => {
  toast.mockClear();
  UserHabit.hydrate({ userId: 1, userHabit: {} });
});

/** Answers each save when the test says so, whatever the order. */
function holdSaves() {
  const answers: PromiseDefer<boolean>[] = [];
  fakeServer(async () => {
    const answer = new PromiseDefer<boolean>();
    answers.push(answer);
    return (await answer.promise) ? { data: { user_habit: {} } } : { success: false };
  });
  return answers;
}

test('a save shows at once and posts only what it changes', async () => {
  const requests = fakeServer(() => ({ data: { user_habit: { output_length: 'extra' } } }));
  const save = UserHabit.savePartial({ output_length: 'more' });
  expect(UserHabit.getSnapshot().output_length).toBe('more');
  expect(await save).toEqual({ output_length: 'extra' });
  expect(requests[0]?.data).toBe('{"user_habit":{"output_length":"more"}}');
  expect(UserHabit.getSnapshot().output_length).toBe('more');
});

test('a failed save takes back only its own change', async () => {
  const answers = holdSaves();
  const saves = Promise.allSettled([
    UserHabit.savePartial({ output_length: 'more', typewriter_speed: 'fast' }),
    UserHabit.savePartial({ output_length: 'extra' }),
    UserHabit.savePartial({ speech_autoplay_enabled: true }),
  ]);
  await nextTick();
  answers[2]?.resolve(true);
  answers[0]?.resolve(false);
  await nextTick();
  expect(UserHabit.getSnapshot()).toMatchObject({
    output_length: 'extra',
    typewriter_speed: 'normal',
    speech_autoplay_enabled: true,
  });
  answers[1]?.resolve(false);
  await saves;
  expect(UserHabit.getSnapshot()).toMatchObject({
    output_length: 'standard',
    speech_autoplay_enabled: true,
  });
});

test('a save that fails late leaves the next user alone', async () => {
  const answers = holdSaves();
  const signIn = (user_id: number) =>
    useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id } });
  signIn(1);
  UserHabit.patch({ output_length: 'more' });
  await nextTick();
  signIn(2);
  UserHabit.hydrate({ userId: 2, userHabit: { output_length: 'extra' } });
  answers[0]?.resolve(false);
  await nextTick();
  expect(UserHabit.getSnapshot().output_length).toBe('extra');
  expect(toast).not.toHaveBeenCalled();
});

test('without a user nothing can be saved', async () => {
  UserHabit.clear();
  await expect(UserHabit.savePartial({})).rejects.toThrow('UserHabit 尚未水合，无法保存');
  expect(() => UserHabit.applyConfirmedPartial({})).toThrow('UserHabit 尚未水合，无法对齐本地习惯');
  expect(UserHabit.getSnapshot()).toEqual(createDefaultUserHabit());
});

test('a malformed habit does not stop the sign-in', () => {
  UserHabit.hydrate({ userId: 1, userHabit: { prompt_framework_ids: [], output_length: 'more' } });
  expect(UserHabit.getSnapshot()).toMatchObject({
    prompt_framework_ids: {},
    output_length: 'more',
  });
});
