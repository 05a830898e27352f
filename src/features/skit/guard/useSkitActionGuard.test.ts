import { act, renderHook } from '@testing-library/react-native';
import { withBillingInsufficientAtEnd } from '@/features/conversation/billing/billingRow';
import {
  setSessionMessages,
  useSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { message as toast } from '@/ui/overlays/toast/message';
import { useSkitActionGuard } from './useSkitActionGuard';

let mockIsInFront = true;
jest.mock('@/ui/hooks/useFocusedForeground', () => ({ useFocusedForeground: () => mockIsInFront }));

const NOW = 1_700_000_000_000;
const OVERDUE = '等待回复超时，请重试';

const row = (messageId: string, createdAt: number, more: Partial<ChatMessage> = {}) => {
  const contents = [{ type: ContentItemType.Text, value: messageId }];
  const content = { ...MsgContentMaker.makeUserOrAgentByFront({ contents }), messageId };
  return { displayRole: 'to', content, createdAt, messageIdFromDb: messageId, ...more } as const;
};
const add = (...rows: ChatMessage[]) => setSessionMessages('s', (current) => [...current, ...rows]);
const balances = { energy: 0, energy_pack: 0, energy_total: 0, earnings: 0 };

const openStory = async () => {
  const { result, rerender, unmount } = await renderHook(() =>
    useSkitActionGuard({ sessionId: 's', messages: useSessionMessages('s') }),
  );
  const run = (action = async () => {}) => act(() => result.current.runSkitAction(action));
  const setInFront = (isInFront: boolean) => {
    mockIsInFront = isInFront;
    return rerender({});
  };
  return { result, run, setInFront, unmount };
};

let error: jest.SpyInstance;
beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  runUserScopedResets();
  useEnergyStore.setState({ energy_total: -1 });
  setSessionMessages('s', [row('opening', NOW - 500)]);
  error = jest.spyOn(toast, 'error').mockReset();
});

test('allows one action at a time, until the story replies', async () => {
  const { result, run } = await openStory();
  // The phone's clock runs an hour ahead of the server's.
  const unsent = { displayRole: 'from', messageIdFromDb: undefined } as const;
  await act(async () => add(row('unsent', NOW + 3_600_000, unsent)));
  expect(await run()).toBe(true);
  const second = jest.fn();
  expect(await run(second)).toBe(false);
  expect(second).not.toHaveBeenCalled();

  await act(async () => add(row('history', NOW - 900)));
  expect(result.current.sending).toBe(true);
  await act(async () => add(row('answer', NOW + 10)));
  expect(result.current).toMatchObject({ sending: false, hasPendingAction: false });
});

test('releases the lock after a failed action and rejects with its error', async () => {
  const { result, run } = await openStory();
  await expect(run(() => Promise.reject(new Error('断网')))).rejects.toThrow('断网');
  expect(result.current.sending).toBe(false);
});

test('sends nothing without energy, and the energy notice ends only the turn that it belongs to', async () => {
  const { result, run } = await openStory();
  const showNotice = () =>
    act(async () =>
      setSessionMessages('s', (rows) =>
        withBillingInsufficientAtEnd(rows, { insufficientAiEnergy: true, balances }),
      ),
    );
  await run();
  await showNotice();
  expect(result.current.sending).toBe(false);

  useEnergyStore.setState({ energy_total: 0 });
  const action = jest.fn();
  expect(await run(action)).toBe(false);
  expect(action).not.toHaveBeenCalled();
  expect(error).toHaveBeenCalledWith('由于能量不足（剩余0点），TA暂时无法回复您。');

  useEnergyStore.setState({ energy_total: 5 });
  expect(await run()).toBe(true);
  expect(result.current.sending).toBe(true);
});

test('releases the lock for an overdue reply, but waits longer after the player was elsewhere', async () => {
  const { result, run, setInFront, unmount } = await openStory();
  await run();
  await act(async () => jest.advanceTimersByTime(90_000));
  expect(error.mock.calls).toEqual([[OVERDUE]]);
  expect(result.current.hasPendingAction).toBe(false);

  await run();
  await setInFront(false);
  await act(async () => jest.advanceTimersByTime(300_000));
  await setInFront(true);
  await act(async () => jest.advanceTimersByTime(9_000));
  expect(error).toHaveBeenCalledTimes(1);
  await act(async () => jest.advanceTimersByTime(1_000));
  expect(error).toHaveBeenCalledTimes(2);

  await run();
  await unmount();
  const again = await openStory();
  expect(again.result.current.sending).toBe(true);
  await act(async () => add(row('late', NOW + 500_000)));
  expect(again.result.current.sending).toBe(false);
});

test('releases the lock even if the clock has been set back', async () => {
  const { result, run } = await openStory();
  await run();
  jest.setSystemTime(NOW - 1000);
  await act(async () => jest.advanceTimersByTime(90_000));
  expect(error.mock.calls).toEqual([[OVERDUE]]);
  expect(result.current.hasPendingAction).toBe(false);
});
