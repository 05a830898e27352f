import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { fakeServer } from '@/platform/server/fakeServer';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP } from '@/shared/util/timing';
import { QuickRepliesRail } from './QuickRepliesRail';

let suggest: (dialogue_choices: string[]) => void;

function Page() {
  const [messages, setMessages] = useState<ChatMessage[]>([]);
  const [isOpen, setOpen] = useState(false);
  suggest = (dialogue_choices) => {
    const content = MsgContentMaker.makeUserOrAgentByFront({ contents: [], dialogue_choices });
    setMessages([{ displayRole: 'to', content }]);
  };
  return (
    <QuickRepliesRail
      messages={messages}
      sessionId="s"
      toUserId="2"
      isAgentSession
      expanded={isOpen}
      onExpandedChange={setOpen}
      onHeightChange={FN_NOOP}
      onSendQuickReply={FN_NOOP}
    />
  );
}

afterEach(runUserScopedResets);

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('generates suggestions on request and prefers those of a newer message', async () => {
  const answers = [new PromiseDefer<string[]>(), new PromiseDefer<string[]>()];
  const requests = fakeServer(async () => ({
    data: { quickOptions: { dialogue_choices: await answers[requests.length - 1]?.promise } },
  }));
  await render(<Page />);
  await press('展开灵感推荐');
  await press('生成回复');
  expect(screen.getByText('正在生成…')).toBeOnTheScreen();
  await act(async () => answers[0]?.resolve(['好呀']));
  expect(screen.getByText('好呀')).toBeOnTheScreen();

  await press('换一组回复');
  await press('生成中…');
  await act(() => suggest(['出门吗']));
  await act(async () => answers[1]?.resolve(['太晚了']));
  expect(screen.getByText('出门吗')).toBeOnTheScreen();
  expect(screen.queryByText('太晚了')).toBeNull();
  expect(requests).toHaveLength(2);
});

test('keeps generating suggestions while the user is away from the chat', async () => {
  const response = new PromiseDefer<object>();
  const requests = fakeServer(() => response.promise);
  await render(<Page />);
  await press('展开灵感推荐');
  await press('生成回复');
  await screen.unmount();

  await render(<Page />);
  await press('展开灵感推荐');
  await press('生成回复');
  expect(screen.getByText('正在生成…')).toBeOnTheScreen();
  await act(async () =>
    response.resolve({ data: { quickOptions: { dialogue_choices: ['好呀'] } } }),
  );
  expect(screen.getByText('好呀')).toBeOnTheScreen();
  expect(requests).toHaveLength(1);
});
