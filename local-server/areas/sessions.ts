import { Hono } from 'hono';
import { hasTextUse } from '@/shared/chat/content-items';
import {
  type ChatMessageContent,
  CONTENT_ITEM_TYPE_META,
  getContentItems,
  isRecalledMessage,
  isUserFacingMessage,
  MsgContentMaker,
  SKIT_NARRATOR_SPEAKER_KEY,
} from '@/shared/chat/message-content';
import type { ChatSessionListItem } from '@/shared/chat/records';
import type { ChatSessionInfo, ChatSessionPeer, SkitManifest } from '@/shared/chat/session-info';
import {
  AgentMode,
  AgentRole,
  ChatNameBadgeKey,
  ChatSessionMode,
  isInSessionList,
  SkitCharacterType,
} from '@/shared/chat/sessions';
import type { CharacterDraft, SkitDraft } from '@/shared/creation/types';
import { NotificationScene } from '@/shared/social/notifications';
import { pageByTime } from '../pageByTime';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { leaveSession } from '../world/leaveSession';
import { hasVoice } from '../world/replies/persona';
import { countUnread, historyOf, peerIdOf, readAtOf, type Session } from '../world/sessions';
import { countUnreadByScene } from '../world/unreadScenes';
import type { ServerUser } from '../world/users';
import { describeLikes, describeUpgrade, newestVersionFor, type WorkCopy } from '../world/works';

type UpgradeParams = { sessionId: string; toUserId: string; targetVersionId: string };

const CHAT_SCENES = [NotificationScene.ChatSkit, NotificationScene.ChatCharacter];

export function sessionsRoutes(world: World) {
  const { sessions } = world;
  return new Hono()
    .get('/chat/getSessionInfo', (c) => {
      const viewer = requireUser(c, world);
      const session = sessions.get(c.req.query('sessionId'), viewer);
      const history = historyOf(session, viewer.user_id);
      return reply(c, {
        sessionId: session.sessionId,
        sessionMode: session.mode,
        first_message_at: history[0]?.created_at ?? null,
        last_message_at: history.at(-1)?.created_at ?? null,
        ...describeBoundMinichat(world, session, viewer),
        fromUser: { nickname: viewer.nickname, avatar_url: viewer.avatar_url },
        toUser: describePeer(world, peerIdOf(session, viewer), viewer),
      } satisfies ChatSessionInfo);
    })
    .get('/chat/getSessionList', (c) => {
      const viewer = requireUser(c, world);
      const { cursor, agentMode, keyword = '', limit } = c.req.query();
      const found = sessions
        .listOf(viewer.user_id)
        .map((session) => describeListItem(world, session, viewer))
        .filter(
          (item) =>
            isInSessionList(item, agentMode as AgentMode | undefined) &&
            (item.nickname ?? '').includes(keyword),
        );
      const pageSize = limit === undefined ? undefined : Number(limit);
      return reply(c, pageByTime(found, { timeOf: (item) => item.lastTime, cursor, pageSize }));
    })
    .post('/chat/markSessionRead', (c) => {
      const viewer = requireUser(c, world);
      sessions.markOpened(sessions.get(c.req.query('sessionId'), viewer), viewer.user_id);
      return reply(c, {
        unread_count_by_scene: countUnreadByScene(world, viewer.user_id, CHAT_SCENES),
      });
    })
    .post('/chat/clearSession', (c) => {
      const viewer = requireUser(c, world);
      sessions.get(c.req.query('sessionId'), viewer).histories.set(viewer.user_id, []);
      return reply(c);
    })
    .post('/chat/upgradeForkedAgent', async (c) => {
      const viewer = requireUser(c, world);
      const body = await c.req.json<UpgradeParams>();
      const session = sessions.get(body.sessionId, viewer);
      const copy = world.works.getOwnCopy(body.toUserId, viewer);
      world.works.upgradeCopy(copy, body.targetVersionId);
      const message = `${copy.draft.userFields.nickname}已更新到 v${copy.version}`;
      const notice = MsgContentMaker.makeSystemNotice({ level: 'info', message });
      sessions.addMessage(session, viewer.user_id, notice);
      return reply(c);
    })
    .post('/chat/deleteSession', (c) => {
      const viewer = requireUser(c, world);
      leaveSession(world, sessions.get(c.req.query('sessionId'), viewer), viewer);
      return reply(c);
    });
}

function describeListItem(world: World, session: Session, viewer: ServerUser) {
  const { sessionId, mode, createdAt } = session;
  const peer = describePeer(world, peerIdOf(session, viewer), viewer);
  const last = historyOf(session, viewer.user_id).findLast(
    ({ content }) => isUserFacingMessage(content) || isRecalledMessage(content),
  );
  return {
    sessionId,
    toUserId: peer.user_id,
    nickname: peer.nickname,
    avatar_url: peer.avatar_url ?? null,
    nameBadges: peer.nameBadges,
    lastMessage: last ? previewMessage(last.content) : null,
    lastTime: Math.max(last?.created_at ?? createdAt, readAtOf(session, viewer.user_id)),
    unreadCount: countUnread(session, viewer.user_id),
    sessionMode: mode,
    agentMode: peer.agent_mode ?? AgentMode.Character,
    ...describeBoundMinichat(world, session, viewer),
  } satisfies ChatSessionListItem;
}

function previewMessage(content: ChatMessageContent): string {
  if (isRecalledMessage(content)) return '撤回了一条消息';
  if ('message' in content) return content.message;
  return getContentItems(content)
    .map((item) =>
      hasTextUse(item, 'written') ? item.value : `[${CONTENT_ITEM_TYPE_META[item.type].label}]`,
    )
    .join(' ');
}

/** For a solo story, describes the user's chat with the same character, if there is one. */
function describeBoundMinichat(
  { sessions }: World,
  { mode, partyIds }: Session,
  viewer: ServerUser,
) {
  if (mode !== ChatSessionMode.Skit) return {};
  const bound = sessions.findBetween(...partyIds, ChatSessionMode.Minichat);
  if (!bound) return {};
  return {
    boundMinichatSessionId: bound.sessionId,
    boundMinichatUnreadCount: countUnread(bound, viewer.user_id),
  };
}

const CREATION_HELPER = {
  agent_role: AgentRole.CreationHelper,
  nameBadges: [{ key: ChatNameBadgeKey.CreationHelper, label: '创作助手' }],
};

function describePeer(world: World, peerId: string, viewer: ServerUser): ChatSessionPeer {
  const copy = world.works.findCopy(peerId);
  if (!copy) {
    const person = world.users.find(peerId);
    return {
      user_id: peerId,
      nickname: person?.nickname ?? null,
      avatar_url: person?.avatar_url ?? null,
      is_agent: 0,
    };
  }
  const { work, draft } = copy;
  const { nickname, avatar_url, introduction, intro_images, chat_backgrounds } = draft.userFields;
  return {
    user_id: peerId,
    nickname,
    avatar_url,
    introduction,
    intro_images,
    chat_backgrounds,
    is_agent: 1,
    ...(work.isCreationHelper ? CREATION_HELPER : { agent_role: AgentRole.Default }),
    agent_mode: draft.mode,
    has_voice: hasVoice(draft, work.voice),
    isOwnedForkViewer: copy.ownerId === viewer.user_id,
    fork_user_id: work.userId,
    current_public_version_id: copy.version,
    ...describeUpgrade(copy),
    fork_last_edited_at: copy.editedAt,
    popularity: world.works.shownPopularityOf(work),
    ...describeLikes(work, viewer),
    ...(draft.mode === AgentMode.Skit ? describeCast(draft) : describeSolo(draft, copy)),
  };
}

/** In a character's solo story, only the character speaks. */
function describeSolo(draft: CharacterDraft, { work, ownerId }: WorkCopy) {
  const { nickname, avatar_url } = draft.userFields;
  const original = newestVersionFor(work, ownerId).draft;
  // If the owner has renamed the copy, older messages may still have the character's original name.
  const names = [...new Set([nickname, original.userFields.nickname])];
  const skit_manifest: SkitManifest = {
    speaker_avatars: Object.fromEntries(names.map((name) => [name, avatar_url])),
    voiced_speakers: hasVoice(draft, work.voice) ? names : [],
  };
  return { skit_manifest };
}

function describeCast({ profile }: SkitDraft) {
  const { characters, voice_fallback } = profile;
  const namedSlots = characters.map((slot) => [slot.card.userFields.nickname, slot] as const);
  const skit_manifest: SkitManifest = {
    speaker_avatars: Object.fromEntries(
      namedSlots.map(([name, { card }]) => [name, card.userFields.avatar_url]),
    ),
    speaker_casts: Object.fromEntries(
      namedSlots.map(([name, { card, role, type }]) => [name, { card, role, type }]),
    ),
    voiced_speakers: [
      SKIT_NARRATOR_SPEAKER_KEY,
      ...namedSlots.filter(([, { card }]) => card.voice).map(([name]) => name),
    ],
    voice_fallback,
  };
  const player = namedSlots.find(([, { type }]) => type === SkitCharacterType.Player);
  return { skit_manifest, player_character_name: player?.[0] };
}
