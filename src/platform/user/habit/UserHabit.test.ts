import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { forgetUser } from '@/platform/session/userScopedStores';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { nextTick } from '@/shared/util/timing';
import { UserHabit } from './UserHabit';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

beforeEach(() => {
  toast.mockClear();
  forgetUser(); // forgets the unsettled writes of the previous test
  UserHabit.hydrate({ userId: 1, userHabit: {} });
});

/** Delays the response to each save until the test resolves it. */
function delaySaves() {
  const answers: PromiseDefer<boolean>[] = [];
  fakeServer(async ({ method }) => {
    if (method === 'get') return { data: { user_habit: {} } };
    const response = new PromiseDefer<boolean>();
    answers.push(response);
    return (await response.promise) ? { data: { user_habit: {} } } : { success: false };
  });
  return answers;
}

test('applies a change at once and sends only the changed field', async () => {
  const requests = fakeServer(() => ({ data: { user_habit: { output_length: 'extra' } } }));
  const save = UserHabit.savePartial({ output_length: 'more' });
  expect(UserHabit.getSnapshot().output_length).toBe('more');
  expect(await save).toEqual({ output_length: 'extra' });
  expect(requests[0]?.data).toBe('{"user_habit":{"output_length":"more"}}');
  expect(UserHabit.getSnapshot().output_length).toBe('more');
});

test('sends saves in order, and a rejected one reverts only its own change', async () => {
  const answers = delaySaves();
  const saves = Promise.allSettled([
    UserHabit.savePartial({ output_length: 'more', typewriter_speed: 'fast' }),
    UserHabit.savePartial({ output_length: 'extra' }),
    UserHabit.savePartial({ speech_autoplay_enabled: true }),
  ]);
  await nextTick();
  expect(answers).toHaveLength(1);
  answers[0]?.resolve(false);
  await nextTick();
  expect(UserHabit.getSnapshot()).toMatchObject({
    output_length: 'extra',
    typewriter_speed: 'normal',
    speech_autoplay_enabled: true,
  });
  answers[1]?.resolve(false);
  await nextTick();
  answers[2]?.resolve(true);
  await saves;
  expect(UserHabit.getSnapshot()).toMatchObject({
    output_length: 'standard',
    speech_autoplay_enabled: true,
  });
});

const LOST = { status: 503 };
const REFUSAL = { success: false, error: '系统忙' };
const FAST = { typewriter_speed: 'fast' };
const UNCLEAR = expect.stringContaining('还不能确定');

test.each<[string, object, (ms: number) => object | null, string, unknown[]]>([
  ['has arrived', LOST, () => FAST, 'fast', []],
  ['has not arrived', LOST, () => ({}), 'normal', [UNCLEAR]],
  ['may have arrived', LOST, () => null, 'normal', [UNCLEAR]],
  ['arrives late', LOST, (ms) => (ms < 20_000 ? {} : FAST), 'fast', [UNCLEAR]],
  ['is refused', REFUSAL, () => ({}), 'normal', ['系统忙', '配置保存失败，已恢复为上次配置']],
])(
  'shows the right setting after a change that %s',
  async (_, response, readHabit, speed, toasts) => {
    jest.useFakeTimers();
    const start = Date.now();
    fakeServer(({ method }) => {
      const user_habit = readHabit(Date.now() - start);
      return method === 'get' && user_habit ? { data: { user_habit } } : response;
    });
    UserHabit.patch({ typewriter_speed: 'fast' });
    await jest.advanceTimersByTimeAsync(60_000);
    jest.useRealTimers();
    expect(UserHabit.getSnapshot().typewriter_speed).toBe(speed);
    expect(toast.mock.calls.flat()).toEqual(toasts);
  },
);

test("a late failure doesn't affect the next user", async () => {
  const answers = delaySaves();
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

test('refuses to save without a user', async () => {
  UserHabit.clear();
  await expect(UserHabit.savePartial({})).rejects.toThrow('UserHabit 尚未水合，无法保存');
  expect(() => UserHabit.applyConfirmedPartial({})).toThrow('UserHabit 尚未水合，无法对齐本地习惯');
  expect(UserHabit.getSnapshot()).toEqual(createDefaultUserHabit());
});

test('accepts a habit with a malformed field', () => {
  UserHabit.hydrate({ userId: 1, userHabit: { prompt_framework_ids: [], output_length: 'more' } });
  expect(UserHabit.getSnapshot()).toMatchObject({
    prompt_framework_ids: {},
    output_length: 'more',
  });
});
