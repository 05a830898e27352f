import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Portal, ThemeProvider } from 'react-native-paper';
import { queryClient } from '@/platform/server/queryClient';
import type { ChatSessionInfo, ChatSessionPeer } from '@/shared/chat/session-info';
import { leaveOverlayCoveringsForRoute } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { DARK_THEME } from '@/ui/theme/theme';
import { SkitSettingsDrawer } from './SkitSettingsDrawer';

jest.mock('expo-router', () => ({
  router: {},
  useNavigation: () => ({ isFocused: () => true }),
}));

const onClose = jest.fn();
const onToggleSpeechAutoplay = jest.fn();

async function open(peer: Partial<ChatSessionPeer>) {
  const toUser = { user_id: 'copy', nickname: '长安夜', ...peer };
  const sessionInfo = { sessionId: 's', sessionMode: 'skit', toUser } as ChatSessionInfo;
  await render(
    <QueryClientProvider client={queryClient}>
      <ThemeProvider theme={DARK_THEME}>
        <Portal.Host>
          <SkitSettingsDrawer
            visible
            sessionInfo={sessionInfo}
            onClose={onClose}
            onSessionRefresh={jest.fn()}
            onToggleSpeechAutoplay={onToggleSpeechAutoplay}
          />
        </Portal.Host>
      </ThemeProvider>
    </QueryClientProvider>,
  );
}

const COMMON_BUTTONS = ['关闭设置', '模型配置', '使用指南', '清空聊天记录'];
const UPGRADE = {
  upgrade_available: true,
  upgrade_target_version_id: 'v-2',
  upgrade_target_at: 1_767_225_600_000,
};

test.each([
  ['a player', { current_public_version_id: 3 }, COMMON_BUTTONS],
  [
    'the owner of the copy',
    { isOwnedForkViewer: true, ...UPGRADE },
    [
      '升级角色，同步蓝本最新发布版本',
      ...COMMON_BUTTONS,
      '内容尺度常规',
      '内容尺度无限制',
      '聊天背景',
      '修改设定',
      '删除会话',
    ],
  ],
])('shows %s the settings that they can change', async (_, peer, offered) => {
  await open(peer);
  const names = screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);
  const habitOption = /^(打字机效果|输出字数)/;
  expect(names.filter((name) => !habitOption.test(name)).sort()).toEqual([...offered].sort());
});

test('leaves the speech setting to the page, and closes when another page opens', async () => {
  await open({});
  const speechSwitch = screen.getByRole('switch', { name: '自动播放对话语音' });
  await fireEvent.press(speechSwitch);
  expect(onToggleSpeechAutoplay).toHaveBeenCalledTimes(1);
  expect(speechSwitch).not.toBeChecked();
  leaveOverlayCoveringsForRoute();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test.each(['清空聊天记录', '删除会话', '内容尺度无限制'])(
  '"%s" opens a dark dialog to match the drawer',
  async (name) => {
    await open({ isOwnedForkViewer: true });
    await fireEvent.press(screen.getByRole('button', { name }));
    expect(useDialogStore.getState().options?.theme).toBe('dark');
  },
);
