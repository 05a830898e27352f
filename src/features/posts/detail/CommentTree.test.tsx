import { act, render } from '@testing-library/react-native';
import { createRef, useEffect } from 'react';
import { sleep } from '@/shared/util/timing';
import { buildCommentTree } from './buildCommentTree';
import { CommentTree, type CommentTreeHandle } from './CommentTree';

const tree = createRef<CommentTreeHandle>();
const scrollIntoView = jest.fn();
const actions = { onReply: jest.fn(), onBlockSuccess: jest.fn() };

function Page({ count }: { count: number }) {
  useEffect(() => tree.current?.scrollToComment('39'), []);
  const author = { user_id: 'a1', nickname: '小满', avatar_url: '' };
  const comments = Array.from({ length: count }, (_, index) => ({
    ...author,
    comment_id: `${index}`,
    content: '在的',
    created_at: index,
  }));
  return (
    <CommentTree
      ref={tree}
      comments={buildCommentTree(comments)}
      scrollIntoView={scrollIntoView}
      {...actions}
    />
  );
}

test('scrolls to a comment as soon as it is rendered, but not to one that a later reload adds', async () => {
  const { rerender } = await render(<Page count={40} />);
  await act(() => sleep(250));
  expect(scrollIntoView).toHaveBeenCalledTimes(1);

  await act(async () => tree.current?.scrollToComment('40'));
  await rerender(<Page count={41} />);
  await act(() => sleep(250));
  expect(scrollIntoView).toHaveBeenCalledTimes(1);
});
