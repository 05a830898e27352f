import { fireEvent, screen } from '@testing-library/react-native';
import { dialog } from '../dialog/dialog';
import { isAbove, press, pressBackKey, renderOverlayHosts, settle } from '../renderOverlayHosts';
import { message } from '../toast/message';
import { fullscreenTextEditor } from './fullscreenTextEditor';

beforeEach(async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
});

test('a newer editor cancels the older one and starts with its own text', async () => {
  const results: unknown[] = [];
  const open = (title: string, value: string) =>
    settle(() =>
      fullscreenTextEditor.open({ title, value }).then((result) => results.push(result)),
    );
  await open('简介', '旧');
  await fireEvent.changeText(screen.getByLabelText('简介'), '改过的');
  await open('性格', '新');
  expect(results).toEqual([{ ok: false, reason: 'cancel' }]);
  await press('完成');
  expect(results[1]).toEqual({ ok: true, text: '新' });

  await open('性格', '新');
  await pressBackKey();
  expect(results[2]).toEqual({ ok: false, reason: 'cancel' });
  expect(screen.queryByText('性格')).toBeNull();
});

test('discards changed text only after the user confirms', async () => {
  const onDone = jest.fn();
  await settle(() => fullscreenTextEditor.open({ title: '简介', value: '旧' }).then(onDone));
  await fireEvent.changeText(screen.getByLabelText('简介'), '写了很久');
  await settle(() => fireEvent.press(screen.getByLabelText('关闭')));
  await press('继续编辑');
  await pressBackKey();
  expect(isAbove('放弃修改？', '简介')).toBe(true);
  expect(onDone).not.toHaveBeenCalled();
  await press('放弃');
  expect(onDone).toHaveBeenCalledWith({ ok: false, reason: 'cancel' });
});

test('cuts a text over the limit without splitting a character', async () => {
  const onDone = jest.fn();
  await settle(() =>
    fullscreenTextEditor.open({ title: '昵称', value: '小海😀🌊', maxLength: 5 }).then(onDone),
  );
  expect(screen.getByText('6/5')).toBeOnTheScreen();
  await press('完成');
  expect(onDone).toHaveBeenCalledWith({ ok: true, text: '小海😀' });
});

test('shows a toast only once, above the editor and the dialog over it', async () => {
  await settle(() => fullscreenTextEditor.open({ title: '简介', value: '' }));
  await settle(() => dialog.info({ title: '签到成功' }));
  await settle(() => message.error('网络异常'));
  expect(screen.getAllByText('网络异常')).toHaveLength(1);
  expect(isAbove('签到成功', '简介')).toBe(true);
  expect(isAbove('网络异常', '签到成功')).toBe(true);
  await settle(dialog.hide);
  await settle(fullscreenTextEditor.dismiss);
  expect(screen.getByText('网络异常')).toBeOnTheScreen();
  await settle(message.destroy);
});
