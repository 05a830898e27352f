import { apiChatGetSessionInfo } from '@/features/sessions/info/api';
import { fakeServer } from '@/platform/server/fakeServer';
import { ChatMessageType } from '@/shared/chat/message-content';
import { apiChatGetMessages } from './api';

const params = { sessionId: 's1' };

test('replaces deleted users and null content items, and drops messages without content', async () => {
  const text = { type: 'text', value: '在吗' };
  const message = { type: ChatMessageType.UserOrAgentMessage, contents: [null, text] };
  fakeServer(({ url }) =>
    url === '/chat/getSessionInfo'
      ? { data: { sessionId: 's1', toUser: null, fromUser: null } }
      : { data: { items: [null, { id: 1, content: null }, { id: 2, content: message }] } },
  );
  const info = await apiChatGetSessionInfo({ params });
  expect([info.toUser.nickname, info.fromUser.nickname]).toEqual(['Deleted User', 'Deleted User']);
  const { items } = await apiChatGetMessages({
    params: { ...params, direction: 'newMessageCursor', newMessageCursor: 0 },
  });
  const contents = [{ type: 'text', value: '' }, text];
  expect(items).toEqual([{ id: 2, content: { ...message, contents } }]);
});

test('returns the id of a session as a string, even if the server sends a number', async () => {
  fakeServer(() => ({ data: { sessionId: 1 } }));
  expect(await apiChatGetSessionInfo({ params })).toMatchObject({ sessionId: '1' });
});

test('reports a session without data as deleted', async () => {
  fakeServer(() => ({ data: null }));
  await expect(apiChatGetSessionInfo({ params })).rejects.toThrow('会话不存在或已删除');
});
