import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { PaperProvider } from 'react-native-paper';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import type { UserId } from '@/shared/account/session';
import { press, settle } from '@/ui/overlays/renderOverlayHosts';
import { FullscreenTextEditorHost } from '@/ui/overlays/textEditor/FullscreenTextEditorHost';
import { fullscreenTextEditor } from '@/ui/overlays/textEditor/fullscreenTextEditor';
import { CreationAiExpandTextArea } from './CreationAiExpandTextArea';

function Field() {
  const [text, setText] = useState('旧');
  return (
    <>
      <CreationAiExpandTextArea
        layout="form"
        value={text}
        onChangeText={setText}
        accessibilityLabel="设定"
        fullscreenTitle="全屏设定"
        showQuota={false}
      />
      <FullscreenTextEditorHost />
    </>
  );
}

test('writes the full-screen text to the field within a second, and restores the old text on dismissal', async () => {
  jest.useFakeTimers();
  await render(<Field />, { wrapper: PaperProvider });
  const writeFullscreen = async (text: string) => {
    await settle(() => fireEvent.press(screen.getByLabelText('全屏编辑')));
    await fireEvent.changeText(screen.getByLabelText('全屏设定'), text);
    await settle(() => jest.advanceTimersByTimeAsync(1000));
    expect(screen.getByLabelText('设定')).toHaveProp('value', text);
  };
  await writeFullscreen('写了很久');
  await settle(fullscreenTextEditor.dismiss);
  expect(screen.getByLabelText('设定')).toHaveProp('value', '旧');
  await writeFullscreen('写了更久');
  await press('完成');
  expect(screen.getByLabelText('设定')).toHaveProp('value', '写了更久');
});

test.each([
  ['expires', null, '写了很久'],
  ["is replaced by another user's", 2, '旧'],
])('keeps full-screen text only for its author: the session %s', async (_, nextUserId, text) => {
  jest.useFakeTimers();
  const signIn = (userId: UserId | null) =>
    useGlobalAuthStore
      .getState()
      .setAuth(userId === null ? null : { token: '1', user: { user_id: userId } });
  await render(<Field />, { wrapper: PaperProvider });
  signIn(1);
  await settle(() => fireEvent.press(screen.getByLabelText('全屏编辑')));
  await fireEvent.changeText(screen.getByLabelText('全屏设定'), '写了很久');
  await settle(() => {
    runUserScopedResets();
    signIn(nextUserId);
  });
  expect(screen.queryByLabelText('全屏设定')).toBeNull();
  expect(screen.getByLabelText('设定')).toHaveProp('value', text);
});
