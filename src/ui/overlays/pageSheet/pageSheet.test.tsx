import { fireEvent, render, screen } from '@testing-library/react-native';
import { usePathname } from 'expo-router';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { OverlayCoveringRouteBridge } from '../covering/OverlayCoveringRouteBridge';
import { dialog } from '../dialog/dialog';
import { isAbove, press, pressBackKey, renderOverlayHosts, settle } from '../renderOverlayHosts';
import { fullscreenTextEditor } from '../textEditor/fullscreenTextEditor';
import { message } from '../toast/message';
import { pageSheet } from './pageSheet';
import { type PageSheetContentProps, usePageSheetStore } from './usePageSheetStore';

const blockingLayers = new Set<object>();
jest.mock('../disableContentBelow', () => ({
  disableContentBelow: (layer: object) => {
    blockingLayers.add(layer);
    return () => void blockingLayers.delete(layer);
  },
}));
jest.mock('expo-router', () => ({ usePathname: jest.fn(() => '/skit') }));

type PickerProps = PageSheetContentProps<{ name: string }, string>;

const propsByName: Record<string, PickerProps> = {};

function Picker(props: PickerProps) {
  const [text, setText] = useState('');
  const { name } = props.params;
  propsByName[name] = props;
  return (
    <>
      <TextInput accessibilityLabel={`${name}输入`} value={text} onChangeText={setText} />
      <Text onPress={() => props.resolve(text)}>{`用${name}`}</Text>
    </>
  );
}

const results: unknown[] = [];
const openPicker = (name: string, dismissable = true) =>
  pageSheet
    .open({ title: name, content: Picker, params: { name }, dismissable })
    .then((result) => void results.push(result));
const open = (name: string, dismissable?: boolean) => settle(() => openPicker(name, dismissable));

beforeEach(async () => {
  jest.useFakeTimers();
  results.length = 0;
  await renderOverlayHosts();
});
afterEach(async () => {
  while (usePageSheetStore.getState().visible) await settle(pageSheet.dismiss);
});

test('shows the sheet below with its state after the upper one has closed', async () => {
  await open('声音');
  await fireEvent.changeText(screen.getByLabelText('声音输入'), '温柔');
  await open('音调');
  expect(screen.queryByText('用声音')).toBeNull();
  await press('用音调');
  expect(results).toEqual([{ ok: true, data: '' }]);
  await press('用声音');
  expect(results[1]).toEqual({ ok: true, data: '温柔' });
});

test('content can close only its own sheet, and only once', async () => {
  await open('声音');
  await open('音调');
  await settle(() => propsByName.声音?.resolve('低沉'));
  expect(results).toEqual([{ ok: true, data: '低沉' }]);
  await settle(() => propsByName.声音?.reject());
  expect(screen.getByText('用音调')).toBeOnTheScreen();
  await settle(() => propsByName.音调?.reject('error'));
  expect(results).toEqual([
    { ok: true, data: '低沉' },
    { ok: false, reason: 'error' },
  ]);
});

test('the close button and back key close any sheet, the backdrop only a dismissable one', async () => {
  const tapBackdrop = () => fireEvent.press(screen.getByLabelText('关闭弹层'));
  await open('声音', false);
  await tapBackdrop();
  await pressBackKey();
  await open('声音', false);
  await fireEvent.press(screen.getByLabelText('关闭'));
  await settle();
  await open('声音');
  await tapBackdrop();
  await settle();
  expect(results).toEqual([
    { ok: false, reason: 'cancel' },
    { ok: false, reason: 'cancel' },
    { ok: false, reason: 'dismiss' },
  ]);
});

test('an overlay opened from a sheet is above it and receives the back key first', async () => {
  await open('声音');
  const onConfirm = () => Promise.reject(new Error('保存失败'));
  await settle(() => dialog.confirm({ title: '放弃修改？', onConfirm }));
  await press('确定');
  expect(screen.getAllByText('放弃修改？')).toHaveLength(1);
  expect(isAbove('放弃修改？', '用声音')).toBe(true);
  expect(isAbove('保存失败', '放弃修改？')).toBe(true);
  await pressBackKey();
  expect(results).toEqual([]);
  await pressBackKey();
  expect(results).toHaveLength(1);
  expect(screen.getByText('保存失败')).toBeOnTheScreen();
  await settle(message.destroy);
});

test('the dialog or layer that opened last is on top', async () => {
  await settle(() => dialog.confirm({ title: '换个声音？', onConfirm: () => openPicker('声音') }));
  await press('确定');
  expect(isAbove('用声音', '换个声音？')).toBe(true);
  await settle(() => dialog.confirm({ title: '也换音调？', onConfirm: () => openPicker('音调') }));
  expect(isAbove('也换音调？', '用声音')).toBe(true);
  await press('确定');
  expect(isAbove('用音调', '也换音调？')).toBe(true);
  await pressBackKey();
  expect(results).toHaveLength(1);
  expect(screen.queryByText('也换音调？')).toBeNull();
  await settle(() => fullscreenTextEditor.open({ title: '编辑台词', value: '' }));
  await settle(() => dialog.info({ title: '太长了' }));
  expect(isAbove('太长了', '编辑台词')).toBe(true);
  await settle(dialog.hide);
  await settle(fullscreenTextEditor.dismiss);
});

test('another page suspends the sheets until they are resumed', async () => {
  const bridge = await render(<OverlayCoveringRouteBridge />);
  await renderOverlayHosts();
  await open('声音');
  await fireEvent.changeText(screen.getByLabelText('声音输入'), '温柔');
  jest.mocked(usePathname).mockReturnValue('/voice-material-create');
  await bridge.rerender(<OverlayCoveringRouteBridge />);
  await settle();
  expect(screen.queryByText('用声音')).toBeNull();
  expect(blockingLayers.size).toBe(0); // the new page is usable
  await pressBackKey();
  expect(results).toEqual([]);

  await settle(pageSheet.resume);
  await press('用声音');
  expect(results).toEqual([{ ok: true, data: '温柔' }]);
});
