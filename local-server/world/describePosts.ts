import type { BlockedType } from '@/shared/social/blocks';
import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord } from '@/shared/social/post';
import { contentPreview } from '@/shared/util/text';
import { Refusal } from '../reply';
import type { World } from '../world';
import { getNameAndAvatar } from './getNameAndAvatar';
import { type Post, type PostComment, passesModeration } from './posts';
import type { ServerUser } from './users';
import { isCreator, isVisibleTo } from './works';

type Viewer = ServerUser | undefined;

const SNAPSHOT_MAX = 100;

/**
 * Whether the viewer may see the post unless they block it or its author. Only a copy's owner sees
 * the posts of that copy.
 */
function isOpenTo({ works }: World, post: Post, viewer: Viewer): boolean {
  const viewerId = viewer?.user_id;
  if (post.authorId === viewerId) return true;
  const copy = works.findCopy(post.authorId);
  if (copy && copy.ownerId !== viewerId) return false;
  return post.isPublic && passesModeration(post);
}

export function canSeePost(world: World, post: Post, viewer: Viewer): boolean {
  const viewerId = viewer?.user_id;
  if (post.authorId === viewerId) return true;
  const isBlocked =
    world.blocks.has(viewerId, 'confession', post.id) ||
    hasBlockedAuthor(world.blocks, post, viewerId);
  return isOpenTo(world, post, viewer) && !isBlocked;
}

/** A copy's page also shows the posts of the original character. */
export function makeAuthorFilter({ works }: World, userId: string) {
  const copiedFrom = works.findCopy(userId)?.work.userId;
  return ({ authorId }: Post) => authorId === userId || authorId === copiedFrom;
}

export function getVisiblePost(world: World, id: string | undefined, viewer: Viewer): Post {
  const post = world.posts.find(id);
  if (!post || !canSeePost(world, post, viewer)) throw new Refusal('帖子不存在或已删除');
  return post;
}

/** Whether the viewer may see the comment. A hidden comment also hides other users' replies to it. */
export function canSeeComment(world: World, comment: PostComment, viewer: Viewer): boolean {
  const { blocks } = world;
  const { authorId, parent } = comment;
  const viewerId = viewer?.user_id;
  if (authorId === viewerId) return true;
  if (parent && !canSeeComment(world, parent, viewer)) return false;
  const isBlocked =
    blocks.has(viewerId, 'comment', comment.id) || hasBlockedAuthor(blocks, comment, viewerId);
  return passesModeration(comment) && !isBlocked && isKnownTo(world, authorId, viewer);
}

/** Returns the ids of the users and characters whose likes the viewer may see. */
export function likersShownTo(world: World, entry: Post | PostComment, viewer: Viewer): string[] {
  return entry.likerIds.filter((id) => isKnownTo(world, id, viewer));
}

/**
 * Whether the viewer may see the user or character. Hides other users' own private characters, but
 * not copies that were made while the character was public.
 */
function isKnownTo({ works }: World, userId: string, viewer: Viewer): boolean {
  const copy = works.findCopy(userId);
  return !copy || !isCreator(copy.work, copy.ownerId) || isVisibleTo(copy.work, viewer?.user_id);
}

/**
 * Whether the app shows the comment to the viewer. It hides replies to deleted or hidden comments.
 */
function isShown(world: World, comment: PostComment, viewer: Viewer): boolean {
  const { parent, post } = comment;
  const isParentDeleted = parent !== null && !world.posts.commentsOf(post).includes(parent);
  return (
    !isParentDeleted &&
    canSeeComment(world, comment, viewer) &&
    (!parent || isShown(world, parent, viewer))
  );
}

export function describePost(world: World, post: Post, viewer: Viewer): PostRecord {
  const likerIds = likersShownTo(world, post, viewer);
  const likers = likerIds.map((id) => getNameAndAvatar(world, id, viewer));
  return {
    confession_id: post.id,
    user_id: post.authorId,
    ...getNameAndAvatar(world, post.authorId, viewer),
    content: post.content,
    content_preview: contentPreview(post.content),
    is_public: post.isPublic,
    is_purified: post.isPurified,
    moderation_status: post.status,
    moderation_reason: post.rejectedReason,
    image_urls: post.images,
    video_urls: post.videos,
    location: post.location,
    created_at: post.createdAt,
    comment_count: world.posts.commentsOf(post).filter((comment) => isShown(world, comment, viewer))
      .length,
    vote_score: likers.length,
    liker_avatars: likers.map(({ avatar_url }) => avatar_url),
    liker_nicknames: likers.map(({ nickname }) => nickname),
    extra_info: { life_event: post.lifeEvent ?? null },
  };
}

export function describeComment(world: World, comment: PostComment, viewer: Viewer): CommentRecord {
  return {
    comment_id: comment.id,
    parent_comment_id: comment.parent?.id ?? null,
    user_id: comment.authorId,
    ...getNameAndAvatar(world, comment.authorId, viewer),
    content: comment.content,
    moderation_status: comment.status,
    moderation_reason: comment.rejectedReason,
    created_at: comment.createdAt,
  };
}

/**
 * Returns the block list's text for a user, post or comment, or undefined if the viewer may not see
 * it.
 */
export function describeEntity(
  world: World,
  type: BlockedType,
  id: string,
  viewer: Viewer,
): string | undefined {
  if (type === 'user') return getNameAndAvatar(world, id, viewer).nickname || undefined;
  const entry = type === 'confession' ? world.posts.find(id) : world.posts.findComment(id);
  if (!entry || !isOpenTo(world, 'post' in entry ? entry.post : entry, viewer)) return undefined;
  const { nickname } = getNameAndAvatar(world, entry.authorId, viewer);
  return `${nickname}：${contentPreview(entry.content, { maxLength: SNAPSHOT_MAX }) || '[图片]'}`;
}

function hasBlockedAuthor(
  blocks: World['blocks'],
  { authorId }: Pick<Post, 'authorId'>,
  viewerId: string | undefined,
): boolean {
  return blocks.has(viewerId, 'user', authorId);
}
