import { type Context, Hono } from 'hono';
import { EnergyLogType } from '@/shared/energy/log-types';
import { MEDITATION_CONFIG } from '@/shared/energy/meditation';
import { ForumEntityType, type VoteType } from '@/shared/social/moderation';
import { POST_CONFIG, type VoteResult } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import {
  canSeePost,
  describePost,
  getVisiblePost,
  likersShownTo,
  makeAuthorFilter,
} from '../world/describePosts';
import type { Post } from '../world/posts';
import { PICTURE_EXTENSIONS, VIDEO_EXTENSIONS } from '../world/uploads';
import type { ServerUser } from '../world/users';

const PAGE_SIZE = 10;

type VoteBody = { related_type: ForumEntityType; related_id: string; vote_type: VoteType };
type PageQuery = { cursor?: string; limit?: string };
type PostFields = { content: string; is_public?: boolean };

export function postsRoutes(world: World) {
  const { energy, moments, posts } = world;
  const pagePosts = (
    found: readonly Post[],
    viewer: ServerUser | undefined,
    { cursor, limit }: PageQuery,
  ) => {
    const page = pageByTime(found, {
      timeOf: ({ createdAt }) => createdAt,
      cursor,
      pageSize: Math.min(Number(limit) || PAGE_SIZE, PAGE_SIZE),
    });
    return { ...page, items: page.items.map((post) => describePost(world, post, viewer)) };
  };

  return new Hono()
    .get('/confessions/getPublicList', (c) => {
      const viewer = getViewer(c, world);
      const { userId } = c.req.query();
      if (viewer) moments.catchUp(viewer);
      const isListed = userId ? makeAuthorFilter(world, userId) : makeFeedFilter(world, viewer);
      const found = posts.all.filter((post) => isListed(post) && canSeePost(world, post, viewer));
      return reply(c, pagePosts(found, viewer, c.req.query()));
    })
    .get('/confessions/getPublicById', (c) => {
      const viewer = getViewer(c, world);
      const post = getVisiblePost(world, c.req.query('id'), viewer);
      return reply(c, describePost(world, post, viewer));
    })
    .get('/confessions/getById', (c) => {
      const author = requireUser(c, world);
      const post = posts.getOwn(c.req.query('id'), author.user_id);
      return reply(c, describePost(world, post, author));
    })
    .get('/confessions/getListByUserId', (c) => {
      const author = requireUser(c, world);
      const keyword = trimText(c.req.query('keyword')).toLowerCase();
      const found = posts.all.filter(
        ({ authorId, content }) =>
          authorId === author.user_id && content.toLowerCase().includes(keyword),
      );
      return reply(c, pagePosts(found, author, c.req.query()));
    })
    .post('/confessions/create', async (c) => {
      const author = requireUser(c, world);
      const { content, isPublic, images, videos } = await readNewPost(c, world);
      const hasMedia = images.length + videos.length > 0;
      checkContent(content, hasMedia ? 0 : POST_CONFIG.MIN_LENGTH);
      const post = posts.add({ authorId: author.user_id, content, isPublic, images, videos });
      moments.onPublished(author, post);
      return reply(c, describePost(world, post, author));
    })
    .post('/confessions/update', async (c) => {
      const author = requireUser(c, world);
      const post = posts.getOwn(c.req.query('id'), author.user_id);
      const fields = await c.req.json<PostFields>();
      const content = trimText(fields.content);
      const hasMedia = post.images.length + post.videos.length > 0;
      checkContent(content, hasMedia ? 0 : POST_CONFIG.MIN_LENGTH);
      Object.assign(post, { content, isPublic: fields.is_public ?? post.isPublic });
      moments.onPublished(author, post);
      return reply(c, describePost(world, post, author));
    })
    .post('/confessions/delete', async (c) => {
      const { id } = await c.req.json<{ id: string }>();
      const author = requireUser(c, world);
      const post = posts.getOwn(id, author.user_id);
      const record = describePost(world, post, author);
      moments.remove(post);
      return reply(c, record);
    })
    .post('/confessions/purify', (c) => {
      const author = requireUser(c, world);
      const post = posts.getOwn(c.req.query('id'), author.user_id);
      // A retry after a lost response costs nothing.
      if (post.isPurified) return reply(c);
      energy.pay(author, MEDITATION_CONFIG.PURIFICATION_COST, '净化能量不足', {
        type: EnergyLogType.Purification,
      });
      post.isPurified = true;
      return reply(c);
    })
    .post('/confessions/votes/vote', async (c) => {
      const viewer = requireUser(c, world);
      const { related_type, related_id } = await c.req.json<VoteBody>();
      const entry = getEntry(world, related_type, related_id, viewer);
      const vote_type = moments.vote(viewer.user_id, entry);
      const vote_score = likersShownTo(world, entry, viewer).length;
      return reply(c, { vote_type, vote_score } satisfies VoteResult);
    });
}

/** Guests see the posts of all original characters. */
function makeFeedFilter({ contacts, works }: World, viewer: ServerUser | undefined) {
  if (!viewer) return ({ authorId }: Post) => works.all.some(({ userId }) => userId === authorId);
  const friendIds = new Set(contacts.listOf(viewer.user_id).map(({ contactId }) => contactId));
  return ({ authorId }: Post) => authorId === viewer.user_id || friendIds.has(authorId);
}

function getEntry(world: World, type: ForumEntityType, id: string, viewer: ServerUser) {
  if (type === ForumEntityType.CONFESSION) return getVisiblePost(world, id, viewer);
  const comment = type === ForumEntityType.COMMENT ? world.posts.findComment(id) : undefined;
  if (!comment) throw new Refusal('评论不存在或已删除');
  getVisiblePost(world, comment.post.id, viewer);
  return comment;
}

function checkContent(content: string, min: number): void {
  if (content.length < min) throw new Refusal('内容不能为空');
  if (content.length > POST_CONFIG.MAX_LENGTH) {
    throw new Refusal(`内容太长（最多 ${POST_CONFIG.MAX_LENGTH} 字符）`);
  }
}

/** A post with media arrives as a form, all others as JSON. */
async function readNewPost(c: Context, { uploads }: World) {
  if (!c.req.header('Content-Type')?.startsWith('multipart/form-data')) {
    const { content, is_public = true } = await c.req.json<PostFields>();
    return { content: trimText(content), isPublic: is_public, images: [], videos: [] };
  }
  const form = await c.req.parseBody({ all: true });
  const pictures = filesOf(form.images);
  const clips = filesOf(form.video);
  if (pictures.length > 0 && clips.length > 0) throw new Refusal('图片和视频不能同时使用');
  if (pictures.length > POST_CONFIG.MAX_IMAGES) {
    throw new Refusal(`最多只能选择 ${POST_CONFIG.MAX_IMAGES} 张图片`);
  }
  if (clips.length > POST_CONFIG.MAX_VIDEOS) {
    throw new Refusal(`最多只能选择 ${POST_CONFIG.MAX_VIDEOS} 个视频`);
  }
  const accept = (files: File[], extensions: Record<string, string>, refusal: string) =>
    files.map((file) => {
      const extension = ownValue(extensions, file.type.split(';')[0]);
      if (!extension) throw new Refusal(refusal);
      return { file, extension };
    });
  // Checks all files before storing any of them.
  const images = accept(pictures, PICTURE_EXTENSIONS, '仅支持 JPG、PNG、GIF、WebP 和 HEIC 图片');
  const videos = accept(clips, VIDEO_EXTENSIONS, '仅支持 MP4、MOV 和 WebM 视频');
  const store = ({ file, extension }: { file: File; extension: string }) =>
    uploads.store('posts', file, extension);
  return {
    content: trimText(form.content).replaceAll('\r\n', '\n'), // browsers send CRLF in forms
    isPublic: true,
    images: images.map(store),
    videos: videos.map(store),
  };
}

function filesOf(value: unknown): File[] {
  return [value].flat().filter((file) => file instanceof File);
}
