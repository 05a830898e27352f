import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { LlmModelType } from '@/shared/ai/llm-models';
import { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import type { LlmModelCapabilities } from '@/shared/generation/model-capabilities';
import type { SelectableLlmModel } from '@/shared/generation/selectable-models';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { PageSheetHost } from '@/ui/overlays/pageSheet/PageSheetHost';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { settle } from '@/ui/overlays/renderOverlayHosts';
import { MessageSnackbar } from '@/ui/overlays/toast/MessageSnackbar';
import { openSkitSectionMediaHabitSettings } from '../openSkitSectionMediaHabitSettings';

const model = (
  model_row_id: string,
  { is_default = false, capabilities = null as LlmModelCapabilities | null } = {},
): SelectableLlmModel => ({
  model_row_id,
  display_name: `模型${model_row_id}`,
  is_default,
  description: null,
  sell_price_factor: null,
  discount_badge: null,
  content_tags: [],
  capabilities,
  model_type: LlmModelType.Text,
});

const IMAGE_OPTIONS = {
  kind: 'image',
  models: [model('i1', { is_default: true, capabilities: { image: { resolutions: ['1K'] } } })],
  defaults: { resolution: '1K', ratio: '9:16' },
  prompt_frameworks_by_scene: {
    chat_take: { items: [{ id: 'f1', name: '随手一拍' }], default_id: 'f1' },
  },
};
const VIDEO_OPTIONS = {
  kind: 'video',
  models: [
    model('v1', { is_default: true }),
    model('v2', { capabilities: { video: { resolutions: ['4K'] } } }),
  ],
  defaults: {
    resolution: '480P',
    ratio: '9:16',
    duration: 5,
    generate_audio: true,
    enable_character_voice: true,
  },
  prompt_frameworks_by_scene: {},
};

let videoOptions: object;
let refusal: string | undefined;
const saved: unknown[] = [];

const press = async (label: string) => {
  const control = screen.getAllByLabelText(label).at(-1);
  if (control) await fireEvent.press(control);
  await settle();
};
const open = (user_habit: object) =>
  settle(() => {
    UserHabit.hydrate({ userId: 1, userHabit: user_habit });
    openSkitSectionMediaHabitSettings({ scene: MediaPromptFrameworkScene.ChatTake });
  });

beforeEach(async () => {
  jest.useFakeTimers();
  queryClient.clear();
  videoOptions = VIDEO_OPTIONS;
  refusal = undefined;
  saved.length = 0;
  fakeServer(({ url, params, data }) => {
    if (url?.endsWith('/getSelectableLlmModels')) {
      return { data: { items: [model('c1', { is_default: true }), model('c2')] } };
    }
    if (url?.endsWith('/getConfigOptions')) {
      return { data: params.kind === 'image' ? IMAGE_OPTIONS : videoOptions };
    }
    if (refusal) return { success: false, error: refusal };
    const { user_habit } = JSON.parse(data);
    saved.push(user_habit);
    return { data: { user_habit } };
  });
  await render(
    <QueryClientProvider client={queryClient}>
      <PaperProvider>
        <DialogProvider />
        <PageSheetHost />
        <MessageSnackbar />
      </PaperProvider>
    </QueryClientProvider>,
  );
});
afterEach(() => settle(pageSheet.dismiss));

test('replaces models and parameters that are no longer offered with the defaults', async () => {
  await open({
    prompt_framework_ids: { chat_take: 'gone' },
    generate_media: {
      image: { model_row_id: 'gone', image_params: { resolution: '3K', ratio: '1:1' } },
      video: { model_row_id: 'gone', video_params: { resolution: '4K', generate_audio: false } },
    },
  });
  expect(screen.getByText('随手一拍（默认）')).toBeOnTheScreen();
  await press('保存配置');
  expect(saved).toMatchObject([
    {
      generate_media: {
        image: { model_row_id: '', image_params: { ratio: '1:1' } },
        video: { model_row_id: '', video_params: { generate_audio: false } },
      },
    },
  ]);
  expect(JSON.stringify(saved)).not.toMatch(/3K|4K/);
  expect(screen.queryByText('模型配置')).toBeNull();
});

test('a model without a usable resolution does not break the sheet', async () => {
  await open({
    generate_media: { video: { video_params: { resolution: '720P', ratio: '16:9' } } },
  });
  await press('生视频模型');
  await press('模型v2');
  expect(screen.queryByText('720P')).toBeNull();
  expect(screen.getByText('横屏 16:9')).toBeOnTheScreen();
  await press('视频分辨率');
  expect(screen.getByText('当前模型无可用视频分辨率')).toBeOnTheScreen();
});

test('treats options for the wrong kind of media as a failure and offers a retry', async () => {
  videoOptions = IMAGE_OPTIONS;
  await open({ generate_media: { video: { model_row_id: 'v2' } } });
  await press('视频时长');
  expect(screen.getByText('配置默认参数尚未加载')).toBeOnTheScreen();
  expect(screen.getByText('未知')).toBeOnTheScreen();
  videoOptions = VIDEO_OPTIONS;
  await settle(() => fireEvent.press(screen.getByText('加载失败，点此重试')));
  expect(screen.getByText('模型v2')).toBeOnTheScreen();
  await press('保存配置');
  expect(saved).toMatchObject([{ generate_media: { video: { model_row_id: 'v2' } } }]);
});

test('keeps the chosen settings if the server rejects a save or a reset', async () => {
  await open({ generate_chat: { model_row_id: 'c1', thinking: true } });
  await press('对话模型模型');
  await press('模型c2');
  refusal = '服务器忙';
  await press('保存配置');
  await press('重置');
  await press('重置');
  expect(screen.getByText('模型c2')).toBeOnTheScreen();
  expect(UserHabit.getSnapshot().generate_chat.model_row_id).toBe('c1');
  expect(screen.getByText('服务器忙')).toBeOnTheScreen();

  refusal = undefined;
  await press('保存配置');
  expect(screen.queryByText('服务器忙')).toBeNull();
  expect(saved).toMatchObject([{ generate_chat: { model_row_id: 'c2', thinking: true } }]);
  await open(saved[0] as object);
  await press('重置');
  await press('重置');
  expect(saved[1]).toMatchObject({ generate_chat: { model_row_id: '' } });
  expect(screen.queryByText('模型c2')).toBeNull();
  expect(screen.getByText('模型配置')).toBeOnTheScreen();
});
