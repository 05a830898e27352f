import { fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Keyboard } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { press, settle } from '@/ui/overlays/renderOverlayHosts';
import { EditProfileScreen } from './EditProfileScreen';

test('hides an open editor while another page is in front, and keeps its input', async () => {
  jest.useFakeTimers();
  const user = { user_id: 1, nickname: '小满' };
  fakeServer(() => ({ data: user }));
  useGlobalAuthStore.getState().setAuth({ token: 't', user });
  await renderRouter(
    {
      _layout: () => (
        <PaperProvider>
          <Stack />
        </PaperProvider>
      ),
      'edit-profile': EditProfileScreen,
      notifications: () => null,
    },
    { initialUrl: '/edit-profile' },
  );
  await settle();

  await press('昵称');
  await fireEvent.changeText(screen.getByLabelText('设置昵称'), '阿满');
  const dismissKeyboard = jest.spyOn(Keyboard, 'dismiss');
  await settle(() => router.push('/notifications'));
  expect(screen.queryByText('完成', { includeHiddenElements: false })).toBeNull();
  expect(dismissKeyboard).toHaveBeenCalledTimes(1);
  await settle(() => router.back());
  expect(screen.getByText('完成', { includeHiddenElements: false })).toBeOnTheScreen();
  expect(screen.getByDisplayValue('阿满')).toBeOnTheScreen();
  await press('取消');

  await press('兴趣');
  await press('爱情');
  await settle(() => router.push('/notifications'));
  expect(screen.queryByText('选择兴趣')).toBeNull();
  await settle(() => router.back());
  expect(screen.getByRole('checkbox', { name: '爱情' })).toBeChecked();
});
