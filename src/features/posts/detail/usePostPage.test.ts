import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import type { CommentRecord } from '@/shared/social/comment';
import { commentDrafts } from './commentDrafts';
import { usePostPage } from './usePostPage';

let mockIsFocused = true;
jest.mock('expo-router', () => ({
  useIsFocused: () => mockIsFocused,
  useNavigation: () => ({ isFocused: () => mockIsFocused, getState: () => undefined }),
  useRoute: () => ({ key: 'post' }),
}));

test('scrolls to the comment of a notification once it has loaded', async () => {
  const ids = [1];
  fakeServer(({ url = '' }) => ({
    data: url.endsWith('getPublicById')
      ? { confession_id: '1' }
      : { items: ids.map((id) => ({ comment_id: id, created_at: id })), pageSize: 9 },
  }));
  const { result, rerender } = await renderHook(usePostPage, {
    initialProps: { postId: '1' } as Parameters<typeof usePostPage>[0],
  });
  await waitFor(() => expect(result.current.comments).toHaveLength(1));
  const scrollToComment = jest.fn();
  result.current.treeRef.current = { scrollToComment };

  ids.push(2); // the server may send numeric ids, while the address contains text
  mockIsFocused = false;
  await rerender({ postId: '1' });
  mockIsFocused = true;
  await rerender({ postId: '1', commentId: '2' });
  await waitFor(() => expect(scrollToComment).toHaveBeenCalledWith(2));
  expect(result.current.comments).toHaveLength(2);
  await act(async () => result.current.page.close());
});

test.each([
  ['', 'dropped', undefined],
  ['那我', 'kept', 'c1'],
])('a reply with the text "%s" is %s when the page closes', async (text, _, targetId) => {
  const comment = { comment_id: 'c1', created_at: 1 } as CommentRecord;
  fakeServer(() => ({ data: { items: [comment], pageSize: 9 } }));
  const { unmount } = await renderHook(() => usePostPage({ postId: 'p' }));
  commentDrafts.write('p', { text, replyingTo: comment });
  await unmount();
  expect(commentDrafts.read('p').replyingTo?.comment_id).toBe(targetId);
});
