import { Hono } from 'hono';
import type {
  ChatSessionInfo,
  ChatSessionPeer,
  SkitManifest,
} from '@/features/mini-phone/session-info/types';
import { AgentMode, AgentRole, SkitCharacterType } from '@/shared/chat/sessions';
import type { SkitProfile } from '@/shared/creation/types';
import { Refusal, reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';
import type { ServerUser } from '../world/users';
import { describeLikes, shownPopularity } from './works';

export function sessionsRoutes(world: World) {
  return new Hono().get('/chat/getSessionInfo', (c) => {
    const viewer = signedIn(c, world);
    const session = world.sessions.find(c.req.query('sessionId'));
    if (!session?.partyIds.includes(viewer.user_id)) throw new Refusal('会话不存在或已删除');
    const peerId = session.partyIds.find((id) => id !== viewer.user_id) ?? '';
    return reply(c, {
      sessionId: session.sessionId,
      sessionMode: session.mode,
      first_message_at: session.messages[0]?.created_at ?? null,
      last_message_at: session.messages.at(-1)?.created_at ?? null,
      fromUser: { nickname: viewer.nickname, avatar_url: viewer.avatar_url },
      toUser: describePeer(world, peerId, viewer),
    } satisfies ChatSessionInfo);
  });
}

function describePeer(world: World, peerId: string, viewer: ServerUser): ChatSessionPeer {
  const copy = world.works.findCopy(peerId);
  if (!copy) {
    const person = world.users.accounts.find(({ user }) => user.user_id === peerId)?.user;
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
    agent_role: AgentRole.Default,
    agent_mode: draft.mode,
    has_voice: Boolean(draft.voice),
    isOwnedForkViewer: copy.ownerId === viewer.user_id,
    fork_user_id: work.userId,
    current_public_version_id: work.publicVersion,
    upgrade_available: false,
    fork_last_edited_at: copy.editedAt,
    popularity: shownPopularity(world, work),
    ...describeLikes(work, viewer),
    ...(draft.mode === AgentMode.Skit && describeCast(draft.profile)),
  };
}

function describeCast({ characters, voice_fallback }: SkitProfile) {
  const named = characters.map((slot) => [slot.card.userFields.nickname, slot] as const);
  const skit_manifest: SkitManifest = {
    speaker_avatars: Object.fromEntries(
      named.map(([name, { card }]) => [name, card.userFields.avatar_url]),
    ),
    speaker_casts: Object.fromEntries(
      named.map(([name, { card, role, type }]) => [name, { card, role, type }]),
    ),
    voiced_speakers: named.filter(([, { card }]) => card.voice).map(([name]) => name),
    voice_fallback,
  };
  const player = named.find(([, { type }]) => type === SkitCharacterType.Player);
  return { skit_manifest, player_character_name: player?.[0] };
}
