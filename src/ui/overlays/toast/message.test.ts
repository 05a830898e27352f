import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message, withLoading } from './message';
import { useMessageStore } from './useMessageStore';

const shown = () => useMessageStore.getState().messageInfo?.message;
const wait = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers();
  message.destroy();
});

test('ignores the same text within a second, regardless of its type', async () => {
  message.success('已保存');
  await wait(500);
  message.error('已保存');
  await wait(499);
  expect(useMessageStore.getState().messageInfo?.type).toBe('success');
  message.error('已保存', { dedupe: false });
  await wait();
  expect(useMessageStore.getState().messageInfo?.type).toBe('error');
  await wait(1000);
  message.info('已保存');
  await wait();
  expect(useMessageStore.getState().messageInfo?.type).toBe('info');
});

test('shows only the last of several messages in the same tick', async () => {
  message.info('甲');
  message.info('乙');
  message.info('甲');
  await wait();
  expect(shown()).toBe('甲');
  message.info('丙');
  message.destroy();
  await wait();
  expect(shown()).toBeUndefined();
});

test('sign-out hides a loading toast but not a success message', async () => {
  const signOut = async () => {
    await wait();
    useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
    runUserScopedResets();
  };
  void withLoading('正在上传', () => new Promise(() => {}));
  await signOut();
  expect(shown()).toBeUndefined();
  message.success('账户已删除');
  await signOut();
  expect(shown()).toBe('账户已删除');
});

test('`withLoading` hides its own toast and no other', async () => {
  const upload = new PromiseDefer();
  const uploading = withLoading('正在上传', () => upload.promise);
  await wait(60_000);
  expect(shown()).toBe('正在上传');
  upload.resolve();
  await uploading;
  expect(shown()).toBeUndefined();

  const save = withLoading('正在保存', async () => {
    await wait();
    message.error('网络异常');
    throw new Error('offline');
  });
  await expect(save).rejects.toThrow('offline');
  await wait();
  expect(shown()).toBe('网络异常');
});
