import { Hono } from 'hono';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import {
  AgentMode,
  ChatSessionMode,
  defaultSessionModeForPeerAgentMode,
} from '@/shared/chat/sessions';
import {
  resolvePrologueForSessionMode,
  withPrologueDefaultSpeaker,
} from '@/shared/creation/default-solo-skit';
import { type CreationDraft, UserGender } from '@/shared/creation/types';
import type { PublicUserProfile } from '@/shared/works/records';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { canSeePost, makeAuthorFilter } from '../world/describePosts';
import { leaveSession } from '../world/leaveSession';
import { peerIdOf } from '../world/sessions';
import type { ServerUser } from '../world/users';
import { describeReview, intimacyFrom, isCreator, isLive, newestVersionFor } from '../world/works';

/** The number of recent images that fit into a profile. */
const RECENT_PICTURES = 3;

type Peer = {
  userId: string;
  nickname: string | null;
  avatar_url: string | null;
  /** Absent if the peer is a user. */
  draft?: CreationDraft;
};

/** In a character's solo story, opening lines without a speaker belong to the character. */
function openingOf(draft: CreationDraft, mode: ChatSessionMode) {
  const prologue = resolvePrologueForSessionMode(draft, mode);
  const isSolo = draft.mode === AgentMode.Character && mode === ChatSessionMode.Skit;
  return isSolo ? withPrologueDefaultSpeaker(prologue, draft.userFields.nickname) : prologue;
}

export function friendsRoutes(world: World) {
  const { contacts, moments, sessions, users, works } = world;
  return new Hono()
    .post('/chat/addFriend', async (c) => {
      const viewer = requireUser(c, world);
      const body = await c.req.json<{ userId: string; session_mode?: ChatSessionMode }>();
      const peer = getOrCreatePeer(world, body.userId, viewer);
      const agentMode = peer.draft?.mode ?? AgentMode.Character;
      const mode = body.session_mode ?? defaultSessionModeForPeerAgentMode(agentMode);
      if (!contacts.has(viewer.user_id, peer.userId)) moments.meet(viewer, peer.userId);
      contacts.befriend(viewer.user_id, peer.userId);
      const session =
        sessions.findBetween(viewer.user_id, peer.userId, mode) ??
        sessions.open(
          [viewer.user_id, peer.userId],
          mode,
          peer.draft && openingOf(peer.draft, mode),
        );
      return reply(c, {
        sessionId: session.sessionId,
        toUserId: peer.userId,
        session_mode: mode,
        nickname: peer.nickname ?? '',
        avatar_url: peer.avatar_url,
        agent_mode: agentMode,
      } satisfies ChatAddFriendResult);
    })
    .post('/users/deleteFriend', async (c) => {
      const viewer = requireUser(c, world);
      const { userId } = await c.req.json<{ userId: string }>();
      const peerId = resolvePeerId(world, userId, viewer.user_id);
      const deleted = contacts.unfriend(viewer.user_id, peerId);
      for (const session of sessions.listOf(viewer.user_id)) {
        if (peerIdOf(session, viewer) === peerId) leaveSession(world, session, viewer);
      }
      const copy = works.findOwnCopy(peerId, viewer);
      if (copy) {
        copy.intimacy = intimacyFrom(copy.draft);
        copy.ownerName = undefined;
      }
      return reply(c, { deleted });
    })
    .get('/users/getById', (c) => {
      const viewer = getViewer(c, world);
      const { userId = '', withFriendCheck } = c.req.query();
      const friendship =
        withFriendCheck === 'true' ? describeFriendship(world, userId, viewer?.user_id) : {};
      return reply(c, { ...describeProfile(world, userId, viewer), ...friendship });
    })
    .get('/chat/getContactList', (c) => {
      const { user_id } = requireUser(c, world);
      // Leaves out stories, because users play them instead of chatting with them.
      const known = contacts
        .listOf(user_id)
        .filter(({ contactId }) => works.findCopy(contactId)?.draft.mode !== AgentMode.Skit);
      const page = pageByTime(known, {
        timeOf: ({ createdAt }) => createdAt,
        cursor: c.req.query('cursor'),
      });
      const items = page.items.map(({ contactId, createdAt }) => {
        const peer = works.findCopy(contactId)?.draft.userFields ?? users.find(contactId);
        return {
          contact_user_id: contactId,
          nickname: peer?.nickname ?? '',
          avatar_url: peer?.avatar_url ?? null,
          created_at: createdAt,
        };
      });
      return reply(c, { ...page, items });
    });
}

/** Returns a user, or the viewer's copy of a character or story. Creates the copy if needed. */
function getOrCreatePeer(world: World, userId: string, viewer: ServerUser): Peer {
  if (userId === viewer.user_id) throw new Refusal('不能添加自己为好友');
  const person = findActiveUser(world, userId);
  if (person) return { ...person, userId };
  const work = world.works.get(userId, viewer);
  const copy =
    world.works.copyOf(work, viewer.user_id) ?? world.works.makeCopy(work, viewer.user_id);
  world.revisions.schedule(work);
  const { nickname, avatar_url = null } = copy.draft.userFields;
  return { userId: copy.userId, nickname, avatar_url, draft: copy.draft };
}

/** Returns undefined for a character or story. Refuses deleted accounts and unknown ids. */
function findActiveUser({ users, works }: World, userId: string): ServerUser | undefined {
  const person = users.find(userId);
  if (person && !users.findActive(userId)) throw new Refusal('该用户已注销');
  if (!person && !works.find(userId)) throw new Refusal('用户不存在或已注销');
  return person;
}

function resolvePeerId({ works }: World, userId: string, viewerId: string | undefined): string {
  const work = works.find(userId);
  return (work && works.copyOf(work, viewerId)?.userId) ?? userId;
}

function describeFriendship(world: World, userId: string, viewerId: string | undefined) {
  const peerId = resolvePeerId(world, userId, viewerId);
  const isFriend = world.contacts.has(viewerId, peerId);
  const mode = defaultSessionModeForPeerAgentMode(world.works.find(userId)?.draft.mode);
  const session =
    isFriend && viewerId ? world.sessions.findBetween(viewerId, peerId, mode) : undefined;
  return { isFriend, sessionId: session?.sessionId ?? null, toUserId: isFriend ? peerId : null };
}

function describeProfile(
  world: World,
  userId: string,
  viewer: ServerUser | undefined,
): PublicUserProfile {
  // Friends can still open a deleted user's profile, so that they can remove the contact.
  const friend = world.contacts.has(viewer?.user_id, userId) && world.users.find(userId);
  const person = friend || findActiveUser(world, userId);
  if (person) return describePerson(world, person, viewer);
  const work = world.works.get(userId, viewer);
  const copy = world.works.findOwnCopy(userId, viewer);
  const { draft } = copy ?? newestVersionFor(work, viewer?.user_id);
  const { nickname, introduction, intro_images, avatar_url = null } = draft.userFields;
  const [province = null, city = null] = work.region ?? [];
  return {
    nickname,
    avatar_url,
    gender: genderOf(draft),
    province,
    city,
    introduction,
    intro_images,
    recent_image_urls: listRecentPictures(world, userId, viewer),
    moments_cover_url: copy?.momentsCover ?? null,
    isProtoAgent: !copy,
    isBlueprintLivePublished: isLive(work),
    // False if the work was deleted, because its creator can't edit it anymore.
    isBlueprintCreatorViewer: world.works.all.includes(work) && isCreator(work, viewer?.user_id),
    isOwnedForkViewer: copy !== undefined,
    blueprint_user_id: work.userId,
    agent_public_version_id: newestVersionFor(work, viewer?.user_id).number,
    ...describeReview(work, viewer),
  };
}

function describePerson(
  world: World,
  person: ServerUser,
  viewer: ServerUser | undefined,
): PublicUserProfile {
  return {
    nickname: person.nickname ?? '',
    avatar_url: person.avatar_url,
    gender: person.gender ?? UserGender.Unknown,
    province: null,
    city: null,
    introduction: person.introduction,
    intro_images: [],
    recent_image_urls: listRecentPictures(world, person.user_id, viewer),
    moments_cover_url: person.moments_cover_url,
    isProtoAgent: false,
    isBlueprintLivePublished: false,
    isBlueprintCreatorViewer: false,
    isOwnedForkViewer: false,
    blueprint_user_id: null,
    agent_public_version_id: null,
  };
}

function genderOf(draft: CreationDraft): UserGender {
  return draft.mode === AgentMode.Character ? draft.userFields.gender : UserGender.Unknown;
}

/** Returns the newest images on the user's or character's moments page. */
function listRecentPictures(
  world: World,
  userId: string,
  viewer: ServerUser | undefined,
): string[] {
  const isListed = makeAuthorFilter(world, resolvePeerId(world, userId, viewer?.user_id));
  return world.posts.all
    .filter((post) => isListed(post) && canSeePost(world, post, viewer))
    .sort((a, b) => b.createdAt - a.createdAt)
    .flatMap(({ images }) => images)
    .slice(0, RECENT_PICTURES);
}
