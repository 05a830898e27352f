import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { SkitInputType } from '@/shared/chat/message-content';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP } from '@/shared/util/timing';
import { message as toast } from '@/ui/overlays/toast/message';
import { SkitInputBar } from './SkitInputBar';
import { SkitInspirationPanel } from './SkitInspirationPanel';

/** Unlike `fireEvent`, doesn't wait for the work that the tap starts. */
const press = (name: string) =>
  act(async () => void screen.getByRole('button', { name }).props.onClick({}));
const submit = () => act(async () => void field().props.onSubmitEditing({}));

function Composer(props: Partial<ComponentProps<typeof SkitInputBar>>) {
  const [mode, setMode] = useState<SkitInputType>(SkitInputType.Dialogue);
  return (
    <SkitInputBar
      sessionId="s"
      paddingBottom={0}
      composerMode={mode}
      onComposerModeChange={setMode}
      onSend={async () => true}
      {...props}
    />
  );
}

const field = () => screen.getByLabelText(/台词对白|剧情走向/);
const type = (text: string) => fireEvent.changeText(field(), text);

test('keeps the text until it is sent, and keeps what was typed in the meantime', async () => {
  const turns: { text: string; outcome: PromiseDefer<boolean> }[] = [];
  const onSend = (text: string) => {
    const outcome = new PromiseDefer<boolean>();
    turns.push({ text, outcome });
    return outcome.promise;
  };
  await render(<Composer onSend={onSend} />);
  const settle = (isSent: boolean) => act(async () => turns.at(-1)?.outcome.resolve(isSent));

  await type(' 你好 ');
  await press('发送消息');
  await settle(false);
  await submit();
  await type('走吧');
  await settle(true);
  await press('发送消息');
  await type('走吧，天亮了');
  // The player leaves the story and returns.
  await screen.unmount();
  await settle(true);
  await render(<Composer onSend={onSend} />);
  expect(field()).toHaveProp('value', '，天亮了');
  await press('发送消息');
  await settle(true);
  expect(field()).toHaveProp('value', '');
  expect(turns.map(({ text }) => text)).toEqual(['你好', '你好', '走吧', '，天亮了']);
});

test('shows a hint for an empty message, and sends nothing while a reply is pending', async () => {
  const info = jest.spyOn(toast, 'info').mockReturnValue();
  const onSend = jest.fn(async () => true);
  await render(<Composer onSend={onSend} />);
  await type('  ');
  expect(screen.queryByRole('button', { name: '发送消息' })).toBeNull();
  await submit();
  expect(info).toHaveBeenCalledWith('请输入内容');

  await screen.rerender(<Composer onSend={onSend} sending />);
  await type('你好');
  expect(screen.queryByRole('button', { name: '发送消息' })).toBeNull();
  await submit();
  expect(onSend).not.toHaveBeenCalled();
});

test('puts a recalled direction back into the composer as a direction', async () => {
  await render(<Composer />);
  await type('别的');
  const draftFill = { text: '下雨', token: 1, skit_input_type: SkitInputType.Direction };
  await screen.rerender(<Composer draftFill={draftFill} />);
  expect(screen.getByPlaceholderText('自定义剧情走向（请直接用角色名）')).toHaveProp(
    'value',
    '下雨',
  );
  await press('当前走向，点击切换为对话');
  expect(screen.getByPlaceholderText('你想说的台词对白')).toHaveProp('value', '下雨');
});

test('shows generated choices until the story suggests others, and updates the energy balance even from a stale response', async () => {
  const answers: PromiseDefer<string[]>[] = [];
  const requests = fakeServer(async () => {
    const response = new PromiseDefer<string[]>();
    answers.push(response);
    const choices = await response.promise;
    const balances = { energy: 0, energy_pack: 0, energy_total: answers.length, earnings: 0 };
    return { data: { choices, balances } };
  });
  const panel = (options: string[], composerMode: SkitInputType = SkitInputType.Dialogue) => (
    <SkitInspirationPanel
      sessionId="s"
      toUserId="2"
      composerMode={composerMode}
      options={options}
      onSelectOption={FN_NOOP}
    />
  );
  const choices = () =>
    screen.queryAllByRole('menuitem').map((row) => row.props.accessibilityLabel);

  await render(panel(['坐下']));
  await press('换一批选项');
  await press('换一批选项');
  await act(async () => answers[0]?.resolve(['站起来', '离开']));
  expect(requests).toHaveLength(1);
  await screen.rerender(panel(['坐下']));
  expect(choices()).toEqual(['站起来', '离开']);
  await screen.rerender(panel([], SkitInputType.Direction));
  expect(screen.getByText('暂无选项')).toBeOnTheScreen();
  await screen.rerender(panel(['坐下']));
  expect(choices()).toEqual(['坐下']);

  await press('换一批选项');
  await screen.rerender(panel(['开门']));
  await act(async () => answers[1]?.resolve(['太晚了']));
  expect(choices()).toEqual(['开门']);
  expect(useEnergyStore.getState().energy_total).toBe(2);
});
