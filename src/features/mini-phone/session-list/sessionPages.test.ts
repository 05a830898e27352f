import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { mergeSessionPage, toListedSessions } from './sessionPages';

const session = (sessionId: string, lastTime: number, mode: AgentMode): ChatSessionListItem => ({
  sessionId,
  lastTime,
  toUserId: sessionId,
  nickname: null,
  avatar_url: null,
  unreadCount: 0,
  sessionMode: mode === AgentMode.Skit ? ChatSessionMode.Skit : ChatSessionMode.Minichat,
  agentMode: mode,
});
const story = (id: string, lastTime: number) => session(id, lastTime, AgentMode.Skit);
const chat = (id: string, lastTime: number) => session(id, lastTime, AgentMode.Character);

const current = toListedSessions([
  story('a', 50),
  chat('x', 45),
  story('b', 40),
  story('old', 10),
  chat('y', 5),
]);
const merge = (rows: ChatSessionListItem[], items: ChatSessionListItem[], before?: number) =>
  mergeSessionPage(rows, { items, pageSize: 2 }, AgentMode.Skit, before);

test.each([
  [
    'a full page replaces the stories of the same period',
    [story('c', 60), story('a', 30)],
    'c x a old y',
  ],
  ['a short page replaces all stories', [story('b', 60)], 'b x y'],
  ['an empty page removes all stories', [], 'x y'],
])('merges a page of stories into the list: %s', (_case, items, expected) => {
  const shown = merge(current, items).map((row) => row.sessionId);
  expect(shown.join(' ')).toBe(expected);
});

test("an older page doesn't remove newer rows", () => {
  expect(merge(current, [], 50).map((row) => row.sessionId)).toEqual(['a', 'x', 'y']);
});

test('an old story that was only opened moves back to its place', () => {
  const opened = current.map((row) => (row.sessionId === 'old' ? { ...row, lastTime: 99 } : row));
  expect(merge(opened, [story('a', 50), story('b', 40)])).toEqual(current);
});

test('unchanged rows keep their identity', () => {
  expect(merge(current, [story('a', 50), story('b', 40)])).toBe(current);
  const [newest, , second] = merge(current, [
    story('a', 50),
    { ...story('b', 40), unreadCount: 1 },
  ]);
  expect(newest).toBe(current[0]);
  expect(second?.unreadCount).toBe(1);
});
