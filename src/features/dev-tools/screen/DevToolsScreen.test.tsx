import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PaperProvider } from 'react-native-paper';
import { keyValueStore } from '@/platform/device/keyValueStore';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { press, settle } from '@/ui/overlays/renderOverlayHosts';
import { MessageSnackbar } from '@/ui/overlays/toast/MessageSnackbar';
import { DevToolsScreen } from './DevToolsScreen';

beforeEach(async () => {
  jest.useFakeTimers();
  await keyValueStore.clear();
  await keyValueStore.setItem('authData', '{"token":"t"}');
  await keyValueStore.setItem('chat_history', '{}');
  await render(
    <PaperProvider>
      <DevToolsScreen />
      <DialogProvider />
      <MessageSnackbar />
    </PaperProvider>,
  );
  await press('本地 Storage');
});

const type = (field: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(field), text);

const goBack = async () => {
  await fireEvent.press(screen.getByLabelText('返回'));
  await settle();
};

test('keeps the search while an entry is edited and clears it when the list closes', async () => {
  await type('搜索 key', ' AUTH ');
  expect(screen.queryByText('chat_history')).toBeNull();
  await press('authData');
  await type('value', '{}');
  await press('保存');
  expect(await keyValueStore.getItem('authData')).toBe('{}');
  expect(screen.queryByText('chat_history')).toBeNull();

  await goBack();
  await press('本地 Storage');
  expect(screen.getByText('chat_history')).toBeOnTheScreen();
});

test('requires a key for an entry and asks for confirmation before deleting it', async () => {
  await press('新建 key');
  await type('key', '  ');
  await press('保存');
  expect(screen.getByText('key 不能为空')).toBeOnTheScreen();
  await type('key', ' mine ');
  await type('value', '1');
  await press('保存');

  await press('mine');
  await press('删除');
  expect(await keyValueStore.getAllKeys()).toContain('mine');
  await fireEvent.press(screen.getByLabelText('删除'));
  await settle();
  expect(await keyValueStore.getAllKeys()).not.toContain('mine');
});

test('does not open an entry whose value loads after the user has gone back', async () => {
  const value = new PromiseDefer<string | null>();
  jest.spyOn(keyValueStore, 'getItem').mockReturnValueOnce(value.promise);
  await press('authData');
  await goBack();
  await act(async () => value.resolve('{}'));
  expect(screen.getByText('环境信息')).toBeOnTheScreen();
});
