import { screen } from '@testing-library/react-native';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { isAbove, press, pressBackKey, renderOverlayHosts, settle } from '../renderOverlayHosts';
import { message } from '../toast/message';
import { dialog } from './dialog';
import { useDialogStore } from './useDialogStore';

beforeEach(async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
});
afterEach(async () => {
  await settle(dialog.hide);
  await settle(message.destroy);
});

test('cancels a dialog that another one replaces', async () => {
  const answers: string[] = [];
  const ask = (title: string) =>
    dialog.confirm({
      title,
      onConfirm: () => answers.push(`${title}:是`),
      onCancel: () => answers.push(`${title}:否`),
    });
  await settle(() => ask('第一个'));
  await settle(() => ask('第二个'));
  expect(answers).toEqual(['第一个:否']);
  await press('确定');
  expect(answers).toEqual(['第一个:否', '第二个:是']);
  expect(screen.queryByText('第二个')).toBeNull();
});

test('runs a slow action once and does not close a newer dialog afterwards', async () => {
  const work = new PromiseDefer();
  const onConfirm = jest.fn(() => work.promise);
  const onCancel = jest.fn();
  await settle(() => dialog.confirm({ title: '发布', onConfirm, onCancel }));
  await press('确定');
  await press('确定');
  expect(onConfirm).toHaveBeenCalledTimes(1);
  await press('取消'); // disabled, because it can't stop the running action
  expect(onCancel).not.toHaveBeenCalled();
  await pressBackKey();
  expect(onCancel).toHaveBeenCalledTimes(1);
  await settle(() => dialog.info({ title: '别的事' }));
  await settle(work.resolve);
  expect(screen.getByText('别的事')).toBeOnTheScreen();
});

test.each([
  ['余额不足', new Error('余额不足')],
  ['操作失败，请重试', new Error(' ')],
  ['操作失败，请重试', 'offline'],
  ['操作失败，请重试', new TypeError('x is not a function')],
])('a failed action keeps the dialog open under the toast "%s"', async (text, failure) => {
  const onConfirm = jest.fn().mockRejectedValueOnce(failure);
  await settle(() => dialog.confirm({ title: '发布', onConfirm }));
  await press('确定');
  expect(isAbove(text, '发布')).toBe(true);
  await press('确定');
  expect(onConfirm).toHaveBeenCalledTimes(2);
  expect(useDialogStore.getState().visible).toBe(false);
  expect(screen.queryByText(text)).toBeNull();
});

test('confirming does not hide a toast about something else', async () => {
  await settle(() => message.error('图片上传失败'));
  await settle(() => dialog.confirm({ title: '发布', onConfirm: jest.fn() }));
  await press('确定');
  expect(screen.getByText('图片上传失败')).toBeOnTheScreen();
});

test('closes the dialog without a message if the session has ended', async () => {
  const refusal = new ApiClientError('登录已失效', { kind: 'signedOut' });
  const onCancel = jest.fn();
  const onConfirm = () => Promise.reject(refusal);
  await settle(() => dialog.confirm({ title: '发布', onConfirm, onCancel }));
  await press('确定');
  expect(screen.queryByText('发布')).toBeNull();
  expect(screen.queryByText(refusal.message)).toBeNull();
  expect(onCancel).toHaveBeenCalledTimes(1);
});

test('cancels a dialog whose action opens another dialog and then fails', async () => {
  const onCancel = jest.fn();
  const onConfirm = async () => {
    dialog.info({ title: '我已设置' });
    throw new Error('没有权限');
  };
  await settle(() => dialog.confirm({ title: '需要权限', onConfirm, onCancel }));
  await press('确定');
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(screen.getByText('我已设置')).toBeOnTheScreen();
});

test('cancelling closes the dialog, even if `onCancel` throws, but not a newer dialog', async () => {
  await settle(() =>
    dialog.confirm({ title: '离开', onCancel: () => dialog.info({ title: '已离开' }) }),
  );
  await press('取消');
  expect(screen.getByText('已离开')).toBeOnTheScreen();

  const fail = () => {
    throw new Error('boom');
  };
  await settle(() => dialog.confirm({ title: '离开', onCancel: fail }));
  await expect(press('取消')).rejects.toThrow('boom');
  await settle();
  expect(screen.queryByText('离开')).toBeNull();
});

test('a countdown disables the confirm button but not the cancel button', async () => {
  const onConfirm = jest.fn();
  await settle(() =>
    dialog.error({ title: '注销', showCancel: true, countdownSeconds: 2, onConfirm }),
  );
  await press('等待 2 秒');
  expect(onConfirm).not.toHaveBeenCalled();
  expect(screen.getByRole('button', { name: '取消' })).toBeEnabled();
  await settle();
  await settle();
  await settle();
  await press('等待 1 秒');
  await settle();
  await settle();
  await press('确定');
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test("a dialog that can't be dismissed ignores the back key", async () => {
  await settle(() => dialog.show({ title: '请稍候', hideConfirm: true, dismissable: false }));
  await pressBackKey();
  expect(screen.getByText('请稍候')).toBeOnTheScreen();
});
