import { AgentMode } from '@/shared/chat/sessions';
import { roundHalfUp } from '@/shared/energy/decimal';
import { EnergyLogType } from '@/shared/energy/log-types';
import { AGENT_ACTIVITY_ESTIMATED_ENERGY_PER_RUN } from '@/shared/generation/habit';
import { ForumEntityType, ModerationStatus, VoteType } from '@/shared/social/moderation';
import { NotificationType } from '@/shared/social/notifications';
import { contentPreview } from '@/shared/util/text';
import type { Agenda } from '../agenda';
import type { AgentFeatures } from '../agentFeatures';
import type { Energy } from '../energy';
import { hasContactDetails } from '../hasContactDetails';
import type { Notices } from '../notices';
import { type Post, type PostComment, type Posts, toggleLike } from '../posts';
import { isGrave } from '../replies/commonLines';
import { EMPTY_MEMORY, type Memory, partsOf, rememberName } from '../replies/memory';
import { makePersona, type Persona } from '../replies/persona';
import { type ParsedMessage, readText } from '../replies/readMessage';
import { speak } from '../replies/speak';
import type { ServerUser, Users } from '../users';
import { newestVersionFor, type WorkCopy, type Works } from '../works';
import { PAST_MOMENT_COUNT, writeMoment } from './writeMoment';

type Services = {
  agenda: Agenda;
  agentFeatures: AgentFeatures;
  energy: Energy;
  notices: Notices;
  posts: Posts;
  users: Users;
  works: Works;
};

/**
 * On this server, a character's day lasts ten minutes, so that new posts appear soon. Each post
 * costs accordingly less energy.
 */
const SHORT_DAY = 10 * 60_000;
const POST_ENERGY = roundHalfUp(
  (AGENT_ACTIVITY_ESTIMATED_ENERGY_PER_RUN * SHORT_DAY) / 86_400_000,
  1,
);
const FIRST_POST_MS = 15_000;
const REVIEW_MS = 20_000;
const ANSWER_MS = 5000;
/** The delays after which up to three of the author's AI friends react to a post. */
const REACTION_DELAYS_MS = [4000, 9000, 16_000];
const REJECTED_REASON = '内容包含站外联系方式或链接';

/** Handles posts, comments and likes, including the notices and the characters' reactions. */
export class Moments {
  private readonly memories = new Map<string, Memory>();

  constructor(private readonly world: Services) {}

  /** Plans the first post of a new AI friend. */
  meet(owner: ServerUser, friendId: string): void {
    const copy = this.world.works.findCopy(friendId);
    if (copy?.draft.mode !== AgentMode.Character) return;
    this.world.agenda.plan(FIRST_POST_MS, this, this.greet, owner, copy);
  }

  private greet(owner: ServerUser, copy: WorkCopy): void {
    const isStillFriend = this.world.agentFeatures.friendsOf(owner).includes(copy);
    if (isStillFriend && this.areFriendsActive(owner)) this.post(owner, copy);
  }

  /**
   * Lets AI friends post if their next post is due. Called when the user's app loads posts or
   * unread counts, because an absent user needs no new posts.
   */
  catchUp(owner: ServerUser): void {
    const { agentFeatures, energy, posts } = this.world;
    const days = owner.user_habit.ai_activity.post_interval_days;
    if (!days) return;
    for (const copy of agentFeatures.friendsOf(owner)) {
      const last = posts.lastTimeOf(copy.userId) ?? copy.createdAt;
      if (Date.now() - last < days * SHORT_DAY) continue;
      if (!this.areFriendsActive(owner)) return;
      energy.spend(owner, POST_ENERGY, {
        type: EnergyLogType.AgentMessage,
        description: 'AI 朋友发布动态',
        work: copy.work,
      });
      this.post(owner, copy);
    }
  }

  /**
   * Writes a character's next post. Soon after, another AI friend of the user may comment on it.
   */
  post(owner: ServerUser, copy: WorkCopy): Post {
    const { agenda, agentFeatures, posts } = this.world;
    const postCount = posts.all.filter(({ authorId }) => authorId === copy.userId).length;
    const turn = PAST_MOMENT_COUNT + postCount;
    const { lifeEvent, ...moment } = writeMoment(copy, turn);
    const hasLifeEvents = owner.user_habit.ai_life_refresh.enabled;
    const post = posts.add({
      ...moment,
      authorId: copy.userId,
      lifeEvent: hasLifeEvents ? lifeEvent : null,
    });
    const others = agentFeatures.friendsOf(owner).filter((friend) => friend !== copy);
    const reader = others[turn % Math.max(others.length, 1)];
    if (reader) agenda.plan(REACTION_DELAYS_MS[0] ?? 0, this, this.chat, owner, reader, post);
    return post;
  }

  private chat(owner: ServerUser, reader: WorkCopy, post: Post): void {
    const { agenda, posts } = this.world;
    if (!this.areFriendsActive(owner) || !posts.find(post.id)) return;
    this.like(reader.userId, post);
    const comment = this.say(reader.userId, post, null);
    agenda.plan(ANSWER_MS, this, this.answer, owner, comment);
  }

  /**
   * Reviews a new or changed post if needed. Otherwise, if it is public, the author's AI friends
   * may react to it.
   */
  onPublished(author: ServerUser, post: Post): void {
    if (!post.isPublic) {
      post.status = ModerationStatus.NO_NEED;
      return;
    }
    post.status = ModerationStatus.APPROVED;
    post.rejectedReason = undefined;
    if (hasContactDetails(post.content)) this.review(post);
    else this.planReactions(author, post);
  }

  vote(userId: string, entry: Post | PostComment): VoteType {
    const vote = toggleLike(entry, userId);
    const { relatedType, post } = targetOf(entry);
    const { notices } = this.world;
    notices.withdraw(
      (notice) =>
        notice.type === NotificationType.UPVOTE &&
        notice.actorId === userId &&
        notice.relatedType === relatedType &&
        notice.relatedId === entry.id,
    );
    if (vote === VoteType.UPVOTE) {
      notices.notify({
        userId: entry.authorId,
        actorId: userId,
        type: NotificationType.UPVOTE,
        content: contentPreview(entry.content, { maxLength: 50 }),
        relatedType,
        relatedId: entry.id,
        contextId: post.id,
      });
    }
    return vote;
  }

  /**
   * Adds a comment. Unless it needs a review, the authors of its parent and post are notified, and
   * an addressed character may reply.
   */
  comment(fields: Pick<PostComment, 'post' | 'parent' | 'authorId' | 'content'>): PostComment {
    const comment = this.world.posts.addComment(fields);
    const { post, parent, authorId, content } = comment;
    if (hasContactDetails(content)) {
      this.review(comment);
      return comment;
    }
    const { agenda, notices, users } = this.world;
    const notice = {
      actorId: authorId,
      content: contentPreview(content, { maxLength: 100 }),
      relatedType: ForumEntityType.COMMENT,
      relatedId: comment.id,
      contextId: post.id,
    };
    if (parent) {
      notices.notify({ ...notice, userId: parent.authorId, type: NotificationType.REPLY });
    }
    if (parent?.authorId !== post.authorId) {
      notices.notify({ ...notice, userId: post.authorId, type: NotificationType.COMMENT });
    }
    const writer = users.find(authorId);
    if (writer) agenda.plan(ANSWER_MS, this, this.answer, writer, comment);
    return comment;
  }

  /** Lets a character comment at once, regardless of the user's settings. */
  say(characterId: string, post: Post, parent: PostComment | null): PostComment {
    const { text, memory } = this.composeComment(characterId, parent ?? post);
    this.memories.set(memoryKey(characterId, parent ?? post), memory);
    return this.comment({ post, parent, authorId: characterId, content: text });
  }

  like(userId: string, entry: Post | PostComment): void {
    if (!entry.likerIds.includes(userId)) this.vote(userId, entry);
  }

  remove(post: Post): void {
    this.world.posts.remove(post);
    this.world.notices.withdraw(({ contextId }) => contextId === post.id);
  }

  removeComment(comment: PostComment): void {
    const { notices, posts } = this.world;
    posts.removeComment(comment);
    notices.withdraw(
      ({ relatedType, relatedId }) =>
        relatedType === ForumEntityType.COMMENT && !posts.findComment(relatedId),
    );
  }

  private areFriendsActive(owner: ServerUser): boolean {
    return this.world.agentFeatures.describe(owner).features.ai_activity.effective;
  }

  /**
   * Lets up to three of the author's AI friends react to a post. Only the first two may comment.
   */
  private planReactions(author: ServerUser, post: Post): void {
    const { agenda, agentFeatures } = this.world;
    const friends = agentFeatures.friendsOf(author);
    for (const [index, delay] of REACTION_DELAYS_MS.entries()) {
      const friend = friends[index];
      if (friend) agenda.plan(delay, this, this.look, author, post, friend, index < 2);
    }
  }

  private look(author: ServerUser, post: Post, friend: WorkCopy, mayComment: boolean): void {
    const { posts } = this.world;
    if (!this.areFriendsActive(author) || !posts.find(post.id) || !post.isPublic) return;
    // A like would be out of place if the post is about danger or a loss.
    if (!isGrave(readText(post.content).topic)) this.like(friend.userId, post);
    const hasSpoken = posts.commentsOf(post).some((comment) => comment.authorId === friend.userId);
    if (mayComment && !hasSpoken) this.say(friend.userId, post, null);
  }

  /** Lets a character reply to a comment that is addressed to it. */
  private answer(owner: ServerUser, comment: PostComment): void {
    const { post, parent } = comment;
    const { posts, works } = this.world;
    const addresseeId = (parent ?? post).authorId;
    const draft = (works.findCopy(addresseeId) ?? works.find(addresseeId))?.draft;
    const canAnswer = draft?.mode === AgentMode.Character && addresseeId !== comment.authorId;
    if (!canAnswer || !posts.findComment(comment.id) || !this.areFriendsActive(owner)) return;
    this.say(addresseeId, post, comment);
  }

  private composeComment(characterId: string, entry: Post | PostComment) {
    const persona = this.personaOf(characterId, entry.authorId);
    const before = this.memories.get(memoryKey(characterId, entry)) ?? EMPTY_MEMORY;
    const parsed = readEntry(entry);
    const copy = this.findPersonalCopy(characterId, entry.authorId);
    // A character may have learned the user's name in their chat. Comments don't use it until the
    // user asks what the character remembers.
    const name = parsed.topic === 'recall' ? copy?.ownerName : undefined;
    const { lines, memory } = speak(persona, rememberName(before, name), parsed);
    if (copy && memory.facts.name) copy.ownerName = memory.facts.name;
    const parts = lines.flatMap(partsOf);
    const spoken = parts.filter((part) => !/^（[^（）]*）$/.test(part));
    return { text: (spoken.length > 0 ? spoken : parts).join('') || '👍', memory };
  }

  /** Returns the user's own copy of the character, if there is one. */
  private findPersonalCopy(characterId: string, personId: string): WorkCopy | undefined {
    const { works } = this.world;
    const work = works.find(characterId);
    const copy = works.findCopy(characterId) ?? (work && works.copyOf(work, personId));
    return copy?.ownerId === personId ? copy : undefined;
  }

  /** To other users, a copy speaks as the original, because only its owner sees the changes. */
  private personaOf(characterId: string, listenerId: string): Persona {
    const { users, works } = this.world;
    const work = works.find(characterId);
    const copy = works.findCopy(characterId);
    const isOtherUser = users.find(listenerId) !== undefined && copy?.ownerId !== listenerId;
    const original = work && newestVersionFor(work, undefined);
    const draft = (isOtherUser ? original : (copy ?? original))?.draft;
    if (draft?.mode !== AgentMode.Character) throw new Error(`${characterId} is no character`);
    return makePersona(draft, work?.voice);
  }

  private review(entry: Post | PostComment): void {
    entry.status = ModerationStatus.PENDING;
    this.world.agenda.plan(REVIEW_MS, this, this.judge, entry, entry.content);
  }

  private judge(entry: Post | PostComment, content: string): void {
    const { notices, posts } = this.world;
    if (![...posts.all, ...posts.comments].includes(entry)) return;
    // If the text has changed in the meantime, the new text has its own review or needs none.
    if (entry.content !== content || entry.status !== ModerationStatus.PENDING) return;
    entry.status = ModerationStatus.REJECTED;
    entry.rejectedReason = REJECTED_REASON;
    const { relatedType, post } = targetOf(entry);
    notices.add({
      userId: entry.authorId,
      type: NotificationType.MODERATION_REJECTED,
      title: isComment(entry) ? '评论未通过审核' : '帖子未通过审核',
      content: `${REJECTED_REASON}：${contentPreview(content, { maxLength: 50 })}`,
      relatedType,
      relatedId: entry.id,
      contextId: post.id,
    });
  }
}

const isComment = (entry: Post | PostComment): entry is PostComment => 'post' in entry;

function targetOf(entry: Post | PostComment) {
  return isComment(entry)
    ? { relatedType: ForumEntityType.COMMENT, post: entry.post }
    : { relatedType: ForumEntityType.CONFESSION, post: entry };
}

/**
 * A character remembers each author of posts and comments separately. It also keeps apart what was
 * said below different users' posts and below private ones, because they have different readers.
 */
function memoryKey(characterId: string, entry: Post | PostComment): string {
  const { post } = targetOf(entry);
  return [characterId, post.authorId, post.isPublic, entry.authorId].join('/');
}

function readEntry(entry: Post | PostComment): ParsedMessage {
  const parsed = readText(entry.content);
  const hasPictures = !isComment(entry) && entry.images.length + entry.videos.length > 0;
  return hasPictures && parsed.topic === 'silence'
    ? { topic: 'picture', text: parsed.text }
    : parsed;
}
