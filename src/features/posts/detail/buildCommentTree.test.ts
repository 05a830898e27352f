import type { CommentRecord } from '@/shared/social/comment';
import { buildCommentTree, type CommentTreeNode } from './buildCommentTree';

/** "3<1" is comment 3, which replies to comment 1. */
function comment(text: string): CommentRecord {
  const [comment_id = '', parent_comment_id] = text.split('<');
  const author = { user_id: '7', nickname: '阿禾', avatar_url: '' };
  return { comment_id, parent_comment_id, ...author, content: text, created_at: 0 };
}

const draw = (nodes: CommentTreeNode[]): string =>
  nodes
    .map(({ comment_id, replies }) => comment_id + (replies.length ? `(${draw(replies)})` : ''))
    .join(' ');

test.each([
  ['', ''],
  ['1 2 3<1 4<3 5<1', '1(3(4) 5) 2'],
  ['the newest first: 3<1 2<1 1', 'the newest first: 1(3 2)'],
  ['1 3<gone 4<3', '1'],
  ['1< 2', '1 2'],
])('turns "%s" into "%s"', (list, tree) => {
  const [intro, items] = list.includes(': ') ? list.split(': ') : ['', list];
  const comments = (items ?? '').split(' ').filter(Boolean).map(comment);
  expect((intro && `${intro}: `) + draw(buildCommentTree(comments))).toBe(tree);
});
