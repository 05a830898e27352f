import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage, MessageLoadOpts } from '@/shared/chat/message-list';
import { dropMissing, mergePage } from './mergePage';

const stored = (messageId: string, createdAt: number, more: Partial<ChatMessage> = {}) => ({
  displayRole: 'to' as const,
  content: { ...MsgContentMaker.makeUserOrAgentByFront({ contents: [] }), messageId },
  messageIdFromDb: `db-${messageId}`,
  createdAt,
  updatedAt: createdAt,
  ...more,
});
const own = (messageId: string, createdAt: number, more: Partial<ChatMessage>) =>
  stored(messageId, createdAt, { displayRole: 'from', messageIdFromDb: undefined, ...more });

const LATEST: MessageLoadOpts = { direction: 'historyCursor' };
const OLDER: MessageLoadOpts = { direction: 'historyCursor', historyCursor: '30' };
const NEWER: MessageLoadOpts = { direction: 'newMessageCursor', newMessageCursor: 10 };
const LOW_ENERGY = {
  insufficientAiEnergy: true,
  balances: { energy: 0, energy_pack: 0, energy_total: 0, earnings: 0 },
};

const ids = (rows: ChatMessage[]) => rows.map((row) => row.content.messageId);

test('keeps every row when merging a page, and lists duplicates once', () => {
  const current = [
    stored('c', 30),
    own('failed', 25, { sendError: '超时' }),
    own('sending', 45, { isSending: true }),
  ];
  const older = mergePage(current, [stored('c', 30), stored('b', 20), stored('a', 10)], OLDER, {});
  expect(ids(older)).toEqual(['a', 'b', 'failed', 'c', 'sending']);
  expect(older[3]).toBe(current[0]);
  expect(mergePage(older, [], OLDER, {})).toBe(older);

  const arrived = own('sending', 40, { messageIdFromDb: 7 });
  const latest = mergePage(older, [arrived, stored('c', 30)], LATEST, {});
  expect(ids(latest)).toEqual(ids(older));
  expect(latest[4]).toMatchObject({ messageIdFromDb: 7, createdAt: 40 });
  expect(latest[4]?.isSending).toBeUndefined();
});

test('keeps the order of consecutive messages while some of them are still being sent', () => {
  const current = [
    stored('a', 10),
    own('first', 50, { isSending: false }), // has the server's time, the next two have the device's
    own('second', 41, { isSending: true }),
    own('third', 42, { isSending: true }),
  ];
  const merged = mergePage(current, [stored('answer', 60)], NEWER, {});
  expect(ids(merged)).toEqual(['a', 'first', 'answer', 'second', 'third']);
});

test.each([
  ['the next page', NEWER],
  ['the latest page', LATEST],
])('keeps a failed message below an earlier one that arrives late with %s', (_, opts) => {
  const current = [
    stored('a', 10),
    own('late', 41, { isSending: true }),
    own('failed', 42, { sendError: '超时' }),
  ];
  const waiting = mergePage(current, [stored('a', 10), stored('new', 45)], opts, {});
  expect(ids(waiting)).toEqual(['a', 'new', 'late', 'failed']);
  const late = own('late', 50, { messageIdFromDb: 7 });
  const arrived = mergePage(waiting, [late, stored('new', 45)], opts, {});
  expect(ids(arrived)).toEqual(['a', 'new', 'late', 'failed']);
  const answered = mergePage(arrived, [stored('answer', 60), late], opts, {});
  expect(ids(answered)).toEqual(['a', 'new', 'late', 'failed', 'answer']);
});

test('sorts a failed message by its time when older messages load', () => {
  const current = [own('failed', 15, { sendError: '超时' }), stored('c', 30)];
  const older = [own('b', 20, { messageIdFromDb: 2 }), own('a', 10, { messageIdFromDb: 1 })];
  expect(ids(mergePage(current, older, OLDER, {}))).toEqual(['a', 'failed', 'b', 'c']);
});

test('returns the same list if nothing has changed', () => {
  const rows = [stored('a', 10), own('failed', 20, { sendError: '超时' })];
  expect(mergePage(rows, [], NEWER, {})).toBe(rows);
  expect(mergePage(rows, [stored('a', 10)], NEWER, {})).toBe(rows);
  const empty: ChatMessage[] = [];
  expect(mergePage(empty, [], LATEST, {})).toBe(empty);

  const withNotice = mergePage(rows, [], NEWER, LOW_ENERGY);
  expect(withNotice).toHaveLength(3);
  expect(mergePage(withNotice, [], NEWER, LOW_ENERGY)).toBe(withNotice);
});

test('ignores an older page from an earlier visit that would leave a gap in the new list', () => {
  const current = [own('failed', 5, { sendError: '超时' }), stored('z', 90)];
  for (const rows of [current, current.slice(0, 1)]) {
    expect(mergePage(rows, [stored('b', 20)], OLDER, {})).toBe(rows);
  }
});

test('ignores a change to a message that is older than the loaded history', () => {
  const current = [own('failed', 5, { sendError: '超时' }), stored('c', 30)];
  const recalled = stored('a', 10, { updatedAt: 50 });
  expect(mergePage(current, [recalled], NEWER, {})).toBe(current);
  expect(ids(mergePage(current, [recalled], OLDER, {}))).toEqual(['failed', 'a', 'c']);

  // The server had received the failed message after all.
  const received = own('failed', 5, { messageIdFromDb: 1, updatedAt: 50 });
  expect(mergePage(current, [received], NEWER, {})).toBe(current);
});

test.each<[string, ChatMessage[], string[]]>([
  ['overlaps the list', [stored('e', 50), stored('d', 40)], ['c', 'd', 'failed', 'e']],
  ['starts after the end of the list', [stored('g', 70), stored('f', 60)], ['failed', 'f', 'g']],
  ['ends before the start of the list', [stored('b', 20), stored('a', 10)], ['c', 'd', 'failed']],
  ['is empty', [], ['c', 'd', 'failed']],
])('leaves no gap if the latest page %s', (_, page, expected) => {
  const current = [stored('c', 30), stored('d', 40), own('failed', 45, { sendError: '超时' })];
  expect(ids(mergePage(current, page, LATEST, {}))).toEqual(expected);
});

test('keeps messages with the same time in the order they were written, whichever page brings them', () => {
  const latest = mergePage([], [stored('d', 30), stored('c', 30)], LATEST, {});
  const older = [stored('d', 30), stored('c', 30), stored('b', 30), stored('a', 30)];
  const opts: MessageLoadOpts = { direction: 'historyCursor', historyCursor: '31' };
  const all = mergePage(latest, older, opts, {});
  expect(ids(mergePage(all, [stored('e', 30)], NEWER, {}))).toEqual(['a', 'b', 'c', 'd', 'e']);

  // A page of new messages is sorted by the time of their last change.
  const newer = [10, '11', 9].map((count) =>
    stored(`no. ${count}`, 40, { messageIdFromDb: count, updatedAt: count === 9 ? 50 : 40 }),
  );
  const added = mergePage([stored('z', 20)], newer, NEWER, {});
  expect(ids(added)).toEqual(['z', 'no. 9', 'no. 10', 'no. 11']);
});

test('fills an empty list from a page that starts at the beginning, but not from later changes', () => {
  const page = [stored('a', 10), stored('b', 20)];
  const fromStart: MessageLoadOpts = { direction: 'newMessageCursor', newMessageCursor: 1 };
  expect(ids(mergePage([], page, fromStart, {}))).toEqual(['a', 'b']);
  expect(mergePage([], page, NEWER, {})).toEqual([]);
  expect(ids(mergePage([stored('z', 90)], page, fromStart, {}))).toEqual(['z']);
});

test("doesn't let a stale response overwrite a newer one", () => {
  const recalled = stored('a', 10, { updatedAt: 50 });
  expect(mergePage([recalled], [stored('a', 10)], NEWER, {})[0]).toBe(recalled);
  expect(mergePage([stored('a', 10)], [recalled], NEWER, {})[0]).toBe(recalled);
});

test('leaves no gap when replacing the messages of an earlier visit', () => {
  const failed = own('failed', 15, { sendError: '超时' });
  const sent = own('sent', 18, { isSending: false }); // still being sent when that visit ended
  const current = [stored('older', 10), failed, sent, stored('known', 20), stored('new', 40)];
  const latest = [stored('new', 40), stored('missed', 30)];
  const earlier = new Set(['known']);
  expect(ids(dropMissing(current, latest, earlier))).toEqual(['failed', 'sent', 'new']);
  expect(dropMissing(current, [stored('known', 20)], earlier)).toBe(current);
});
