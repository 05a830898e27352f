import { fireEvent, screen } from '@testing-library/react-native';
import { dialog } from '../dialog/dialog';
import { isAbove, renderOverlayHosts, settle } from '../renderOverlayHosts';
import { message } from './message';
import { fitsTitle } from './toastLooks';

beforeEach(async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
});
afterEach(() => settle(message.destroy));

test('a toast disappears after its time without hiding the next one', async () => {
  await settle(() => message.success('已保存'));
  await settle(() => jest.advanceTimersByTimeAsync(2000));
  await settle(() => message.success('已发布'));
  await settle(() => jest.advanceTimersByTimeAsync(2000));
  expect(screen.getByText('已发布')).toBeOnTheScreen();
  await settle(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('已发布')).toBeNull();
});

test('a toast stays long enough for its text to be read', async () => {
  const advice = '可依次尝试：更换参考图。'.repeat(12);
  await settle(() => message.error(advice));
  await settle(() => jest.advanceTimersByTimeAsync(12_000));
  expect(screen.getByText(advice)).toBeOnTheScreen();
  await settle(() => jest.advanceTimersByTimeAsync(3000));
  expect(screen.queryByText(advice)).toBeNull();
});

test('a tap hides the toast and then runs its action once', async () => {
  const onPress = jest.fn(() => message.info('已打开'));
  await settle(() => message.notify('你好', { title: '林晚', created_at: Date.now(), onPress }));
  expect(screen.queryByLabelText('关闭')).toBeNull();
  const card = screen.getByText('林晚');
  await fireEvent.press(card);
  await fireEvent.press(card);
  await settle();
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('林晚')).toBeNull();
  expect(screen.getByText('已打开')).toBeOnTheScreen();
});

test('a toast stays above a dialog that opens later', async () => {
  await settle(() => message.error('网络异常'));
  await settle(() => dialog.info({ title: '签到成功' }));
  expect(isAbove('网络异常', '签到成功')).toBe(true);
  await settle(dialog.hide);
});

test.each([
  ['已保存', 140, true],
  ['已保存', 120, false],
  ['已保存', 74, false], // the title's width beside three actions on a narrow phone
  ['保存失败：服务器忙', 144, false],
  ['平行宇宙的信号不太稳定呢～\n待会儿再试试？', 208, true],
  ['平行宇宙的信号不太稳定呢～\n待会儿再试试？', 180, false], // the first line wraps to three lines
])('whether "%s" fits over a title of width %d: %s', (text, width, fits) => {
  expect(fitsTitle({ type: 'error', message: text }, { width, fontScale: 1 })).toBe(fits);
});
