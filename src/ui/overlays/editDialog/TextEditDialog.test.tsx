import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { PaperProvider } from 'react-native-paper';
import { dataTracker } from '@/platform/analytics/dataTracker';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { press, pressBackKey, settle } from '../renderOverlayHosts';
import { TextEditDialog } from './TextEditDialog';

type Props = ComponentProps<typeof TextEditDialog>;

async function renderDialog(props: Partial<Props>) {
  const dialog = (changes: Partial<Props>) => (
    <PaperProvider>
      <TextEditDialog
        visible
        title="修改昵称"
        initialValue="小满"
        onConfirm={async () => {}}
        onCancel={() => {}}
        {...props}
        {...changes}
      />
    </PaperProvider>
  );
  await render(dialog({}));
  return async (changes: Partial<Props>) => {
    await screen.rerender(dialog(changes));
    await settle();
  };
}

const type = (text: string) =>
  fireEvent.changeText(screen.getByTestId('text-input-outlined'), text);

beforeEach(() => jest.useFakeTimers());

test('a changed initial value applies from the next opening', async () => {
  const update = await renderDialog({});
  await type('阿满');
  await update({ initialValue: '大满' });
  expect(screen.getByDisplayValue('阿满')).toBeOnTheScreen();

  await update({ visible: false });
  await update({ initialValue: '大满' });
  expect(screen.getByDisplayValue('大满')).toBeOnTheScreen();
});

test('reports no exposure for a title that changes while the dialog closes', async () => {
  const expose = jest.spyOn(dataTracker, 'trackExposeOnce');
  const update = await renderDialog({});
  await update({ visible: false, title: '新增昵称' });
  expect(expose.mock.calls.map(([{ name }]) => name)).toEqual(['编辑弹框:修改昵称']);
});

test('refuses a text of spaces only but keeps spaces around other text', async () => {
  const onConfirm = jest.fn(async () => {});
  await renderDialog({ onConfirm });
  await type('   ');
  await press('确定');
  expect(onConfirm).not.toHaveBeenCalled();
  await type(' a ');
  await press('确定');
  expect(onConfirm).toHaveBeenCalledWith(' a ');
});

test("a running save can't be started again, but the back key still closes the dialog", async () => {
  const save = new PromiseDefer();
  const onConfirm = jest.fn(() => save.promise);
  const onCancel = jest.fn();
  await renderDialog({ onConfirm, onCancel });
  await press('确定');
  await press('确定');
  await press('取消');
  await pressBackKey();
  expect(onConfirm).toHaveBeenCalledTimes(1);
  expect(onCancel).toHaveBeenCalledTimes(1);

  await settle(() => save.reject(new Error('')));
  expect(screen.getByText('Failed to save')).toBeOnTheScreen();
  await press('确定');
  expect(onConfirm).toHaveBeenCalledTimes(2);
});

test('closes the dialog if the session has ended, unless the user has reopened the dialog', async () => {
  const save = new PromiseDefer();
  const onCancel = jest.fn();
  const update = await renderDialog({ onConfirm: () => save.promise, onCancel });
  await press('确定');
  await update({ visible: false });
  await update({});
  await settle(() => save.reject(new ApiClientError('登录已失效', { kind: 'signedOut' })));
  expect(onCancel).not.toHaveBeenCalled();
  await press('确定');
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('登录已失效')).toBeNull();
});

test('does not show a late failure in the next opening', async () => {
  const save = new PromiseDefer();
  const onConfirm = jest.fn(() => new PromiseDefer().promise).mockReturnValueOnce(save.promise);
  const update = await renderDialog({ onConfirm });
  await press('确定');
  await update({ visible: false });
  await update({});
  await press('确定'); // the earlier save is still running but doesn't block this one
  expect(onConfirm).toHaveBeenCalledTimes(2);
  await settle(() => save.reject(new Error('昵称已被使用')));
  expect(screen.queryByText('昵称已被使用')).toBeNull();
});
