import { fireEvent, userEvent, waitFor } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import type { VoiceChoice } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { PageSheetHost } from '@/ui/overlays/pageSheet/PageSheetHost';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { pressBackKey } from '@/ui/overlays/renderOverlayHosts';
import { MessageSnackbar } from '@/ui/overlays/toast/MessageSnackbar';
import { SpeechPlayback } from '../playback/SpeechPlayback';
import { CreationVoiceSection } from './CreationVoiceSection';

jest.mock('../playback/SpeechPlayback', () => ({
  SpeechPlayback: { play: jest.fn(), stop: jest.fn() },
}));

const makeVoice = (id: string, display_name: string) => ({
  voice_material_id: id,
  display_name,
  gender: 'unknown',
  age_group: '',
  platform: 'volc',
  model: 'm',
  platform_voice_id: `v${id}`,
});
const EARLIER = makeVoice('1', '小满');
const OTHER = makeVoice('2', '晚晴');
const OWN = makeVoice('3', '我的');

const onChange = jest.fn();
let voiceResponse: PromiseDefer<{ data: unknown }>;
let renameResponse: object | Promise<object>;
let requests: ReturnType<typeof fakeServer>;

function Form() {
  const [voice, setVoice] = useState<VoiceChoice | null>({
    voice_material_id: '1',
    display_name: '小满',
    effect_params: { pitch: 1.3, rate: 0.75, volume: 50 },
  });
  return (
    <CreationVoiceSection
      value={voice}
      onChange={(choice) => {
        onChange(choice);
        setVoice(choice);
      }}
      onClear={() => setVoice(null)}
    />
  );
}

const press = async (label: string) => {
  const control = (await screen.findAllByLabelText(label)).at(-1);
  if (control) await userEvent.press(control);
};
const pressText = async (text: string) => {
  const label = (await screen.findAllByText(text)).at(-1);
  if (label) await userEvent.press(label);
};
const slide = (label: string, actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText(label), 'accessibilityAction', { nativeEvent: { actionName } });
const sentTo = (path: string) => requests.filter(({ url }) => url?.endsWith(path));

beforeEach(async () => {
  jest.clearAllMocks();
  voiceResponse = new PromiseDefer();
  renameResponse = {};
  requests = fakeServer(({ url, params }) => {
    if (url?.endsWith('/getById')) return voiceResponse.promise;
    if (url?.endsWith('/getDeleteImpact')) return { data: { agents: [{ nickname: '阿拓' }] } };
    if (url?.endsWith('/update')) return renameResponse;
    if (!url?.endsWith('/getList')) return {};
    return { data: { items: params.source === 'user' ? [OWN] : [EARLIER, OTHER] } };
  });
  await renderRouter({
    _layout: () => (
      <PaperProvider>
        <Form />
        <DialogProvider />
        <ActionSheetHost />
        <PageSheetHost />
        <MessageSnackbar />
      </PaperProvider>
    ),
    index: () => null,
  });
  await press('选择音色');
  await screen.findByLabelText('添加晚晴');
});

afterEach(() => act(async () => pageSheet.dismiss()));

test("opens with the effects of the current voice, and a late response doesn't replace a new choice", async () => {
  expect(screen.getByLabelText('音高')).toHaveAccessibilityValue({ now: 4 });
  await slide('音高', 'decrement');
  await slide('语速', 'increment');
  await press('添加晚晴');
  await act(async () => voiceResponse.resolve({ data: EARLIER }));
  await press('使用音色');
  await waitFor(() => expect(onChange).toHaveBeenCalled());
  expect(onChange).toHaveBeenCalledWith({
    voice_material_id: '2',
    display_name: '晚晴',
    effect_params: { pitch: 1.25, rate: 0.9, volume: 50 },
  });
  expect(await screen.findByText('已设置声音：晚晴')).toBeOnTheScreen();
});

test("stopping a preview doesn't affect the next one", async () => {
  const plays = [new PromiseDefer<void>(), new PromiseDefer<void>()];
  for (const { promise } of plays) jest.mocked(SpeechPlayback.play).mockReturnValueOnce(promise);
  await act(async () => voiceResponse.resolve({ data: EARLIER }));
  await press('点击试听');
  await press('停止试听');
  await press('点击试听');
  await act(async () => plays[0]?.resolve());
  expect(screen.getByText('停止试听')).toBeOnTheScreen();

  await act(async () => plays[1]?.reject(new Error('余额不足')));
  expect(await screen.findByText('试听失败：余额不足')).toBeOnTheScreen();
  expect(screen.getByText('点击试听')).toBeOnTheScreen();
});

test("renames the user's own voice, and removes it from the picker and the form when it is deleted", async () => {
  await pressText('我的素材');
  await press('添加我的');
  await press('使用音色');
  expect(await screen.findByLabelText('选择音色')).toHaveTextContent(/^我的/);
  await press('选择音色');
  await act(async () => voiceResponse.resolve({ data: OWN }));
  await pressText('我的素材');
  await press('我的更多操作');
  await pressText('重命名');
  const name = await screen.findByDisplayValue('我的');
  await fireEvent.changeText(name, '  ');
  await pressText('确定');
  expect(sentTo('/update')).toHaveLength(0);
  await fireEvent.changeText(name, ' 新名 ');
  await pressText('确定');
  expect(await screen.findByLabelText('移除新名')).toBeOnTheScreen();
  expect(screen.getByLabelText('新名已添加')).toBeOnTheScreen();

  await press('新名更多操作');
  await pressText('删除');
  expect(await screen.findByText(/角色（阿拓）正在使用该音色/)).toBeOnTheScreen();
  expect(sentTo('/delete')).toHaveLength(0);
  await pressText('删除');
  await waitFor(() => expect(screen.queryByLabelText('新名更多操作')).toBeNull());
  expect(screen.getByText('从下方添加音色后进行调整～')).toBeOnTheScreen();
  expect(screen.getByLabelText('选择音色')).toHaveTextContent(/^点击选择音色/);
});

test("a rename from a closed dialog doesn't close the next dialog", async () => {
  const response = new PromiseDefer<object>();
  renameResponse = response.promise;
  await pressText('我的素材');
  const startRenaming = async () => {
    await press('我的更多操作');
    await pressText('重命名');
    return screen.findByDisplayValue('我的');
  };
  await fireEvent.changeText(await startRenaming(), '新名');
  await pressText('确定');
  await pressBackKey();
  await waitFor(() => expect(screen.queryByDisplayValue('新名')).toBeNull());
  await fireEvent.changeText(await startRenaming(), '更好的名字');
  await act(async () => response.resolve({}));
  expect(await screen.findByLabelText('新名更多操作')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('更好的名字')).toBeOnTheScreen();
});
