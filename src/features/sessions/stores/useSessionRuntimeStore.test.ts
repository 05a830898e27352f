import { ChatMessageType, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import {
  SESSION_ACTION_UNLOCK_TIMEOUT_MS,
  sanitizeSessionRuntimes,
  useSessionRuntimeStore,
} from './useSessionRuntimeStore';

const store = useSessionRuntimeStore.getState;
const begin = (session_id = 's', messages: ChatMessage[] = []) =>
  store().beginAction({ session_id, messages }) ?? 0;

beforeEach(() => {
  jest.useFakeTimers({ now: 1_000_000 });
  store().reset();
});

test('allows one pending action per session, and ignores the release of an earlier one', () => {
  const first = begin();
  const locked = store().sessions;
  expect(begin()).toBe(0);
  store().releaseExpiredAction('s');
  expect(store().sessions).toBe(locked);

  jest.advanceTimersByTime(SESSION_ACTION_UNLOCK_TIMEOUT_MS);
  const second = begin();
  expect(second).toBeGreaterThan(first);
  store().releaseAction({ session_id: 's', generation: first });
  expect(store().sessions.s?.pending_action?.generation).toBe(second);
  store().releaseAction({ session_id: 's', generation: second });
  expect(store().sessions.s).toEqual({ generation: second });

  store().reset();
  expect(begin('other')).toBeGreaterThan(second);
});

test('stores the earlier replies and the latest message time as the baseline', () => {
  const textContent = (messageId: string) => ({
    messageId,
    type: ChatMessageType.UserOrAgentMessage,
    contents: [{ type: ContentItemType.Text, value: '好' }],
  });
  begin('s', [
    { displayRole: 'to', content: textContent('reply'), createdAt: 5 },
    { displayRole: 'from', content: textContent('own'), createdAt: 9 },
    {
      displayRole: 'system',
      content: {
        messageId: 'notice',
        type: ChatMessageType.SystemNotice,
        level: 'info',
        message: '故事已重置',
      },
    },
  ]);
  expect(store().sessions.s?.pending_action).toMatchObject({
    baseline_agent_message_ids: ['reply', 'notice'],
    baseline_latest_message_created_at: 9,
  });
});

test('drops expired actions on loading, and numbers new actions above all stored ones', () => {
  expect(store().hydrated).toBe(true);
  const generation = begin() + 100;
  const action = {
    generation,
    started_at: 0,
    baseline_agent_message_ids: [],
    baseline_latest_message_created_at: 0,
  };
  const running = { generation, pending_action: { ...action, expires_at: Date.now() + 1 } };
  const expired = { generation, pending_action: { ...action, expires_at: Date.now() } };
  expect(sanitizeSessionRuntimes({ running, expired }, Date.now())).toEqual({
    running,
    expired: { generation },
  });
  useSessionRuntimeStore.setState({ sessions: { running } });
  store().finishHydration();
  expect(begin()).toBe(generation + 1);
});
