import { Hono } from 'hono';
import {
  getContentItemTranslatableText,
  isSpeakableTextContentItem,
} from '@/shared/chat/content-items';
import {
  CHAT_CONSTS,
  type ChatMessageContent,
  ChatMessageType,
  type ContentItem,
  ContentItemType,
  getContentItems,
  isVisibleMessage,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import {
  canRecallChatMessage,
  type ServerChatMessage,
  toChatMessage,
} from '@/shared/chat/message-list';
import type {
  ChatMessagesPage,
  ChatSendReply,
  ChatTranslateMessageResult,
  QuickOptionsResult,
} from '@/shared/chat/records';
import { ContactRelationship } from '@/shared/chat/relationship';
import { AgentMode, ChatSessionMode, RealtimeStatus, VoiceFallback } from '@/shared/chat/sessions';
import { EnergyLogType } from '@/shared/energy/log-types';
import { readEnergyBalances } from '@/shared/energy/math';
import { SpeechAudioFormat } from '@/shared/speech/voice-material';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import { streamSpeech } from '../streamSpeech';
import type { World } from '../world';
import { historyOf, peerIdOf, type Session } from '../world/sessions';
import { SPEECH_SAMPLE_RATE, synthesizeSpeech, type VoiceSound } from '../world/speech';
import { translate } from '../world/translate';
import type { ServerUser } from '../world/users';
import { isWellFormedMessage } from '../world/wellFormed';
import type { WorkCopy } from '../world/works';
import { writeHistory } from '../world/writeHistory';

type ChatSendParams = { sessionId: string; content: ChatMessageContent };
type EnsureAudioParams = { messageId: string; contentIndex: number };
type SpeechStreamParams = EnsureAudioParams & { format: SpeechAudioFormat };
type TranslateParams = { messageIdFromDb: string; contentIndex: number };

const SUGGESTIONS_ENERGY = 0.5;

export function chatRoutes(world: World) {
  const { energy, replies, sessions, storyteller, uploads, users, works } = world;
  const answererOf = ({ mode }: Session) => (mode === ChatSessionMode.Skit ? storyteller : replies);
  return new Hono()
    .get('/chat/getMessages', (c) => {
      const viewer = requireUser(c, world);
      const session = sessions.get(c.req.query('sessionId'), viewer);
      const { isTyping, waitsForEnergy } = answererOf(session).observe(session);
      return reply(c, {
        items: pageMessages(session, viewer, c.req.query()),
        realtime_status: isTyping ? RealtimeStatus.Typing : null,
        ...describeRelationship(works.findCopy(session.partyIds[1])),
        balances: readEnergyBalances(viewer),
        insufficientAiEnergy: waitsForEnergy,
      } satisfies ChatMessagesPage);
    })
    .post('/chat/sendMessage', async (c) => {
      const viewer = requireUser(c, world);
      const { sessionId, content } = await c.req.json<ChatSendParams>();
      const session = sessions.get(sessionId, viewer);
      if (!isWellFormedMessage(content)) throw new Refusal('消息内容无效');
      if (!isVisibleMessage(content)) throw new Refusal('不能发送空消息');
      // The app resends a message if the response was lost, so a known message isn't added again.
      const message =
        historyOf(session, viewer.user_id).findLast(
          (known) => known.content.messageId === content.messageId,
        ) ?? sessions.addMessage(session, viewer.user_id, content);
      answererOf(session).think(session);
      return reply(c, {
        sessionId,
        content: message.content,
        createdAt: message.created_at,
      } satisfies ChatSendReply);
    })
    .post('/chat/wake', async (c) => {
      const viewer = requireUser(c, world);
      const { sessionId } = await c.req.json<{ sessionId: string }>();
      const session = sessions.get(sessionId, viewer);
      const person = users.find(peerIdOf(session, viewer));
      if (person) {
        const value = `${viewer.nickname}拍了拍${person.nickname}`;
        const contents: ContentItem[] = [{ type: ContentItemType.Narrator, value }];
        const pat = MsgContentMaker.makeUserOrAgentByLLM({ contents });
        sessions.addMessage(session, viewer.user_id, pat);
      } else {
        replies.pat(session);
      }
      return reply(c);
    })
    .post('/chat/deleteMessage', (c) => {
      const viewer = requireUser(c, world);
      const { session, message } = sessions.getMessage(c.req.query('messageIdFromDb'), viewer);
      sessions.forget(session, viewer.user_id, message);
      return reply(c);
    })
    .post('/chat/recallMessage', (c) => {
      const viewer = requireUser(c, world);
      const { message } = sessions.getMessage(c.req.query('messageIdFromDb'), viewer);
      const { content } = message;
      const isAllowed = canRecallChatMessage(toChatMessage(message, viewer.user_id));
      if (!isAllowed || content.type !== ChatMessageType.UserOrAgentMessage) {
        throw new Refusal('只能撤回自己一小时内发出的消息');
      }
      return reply(c, { content: sessions.recall(message, content) });
    })
    .post('/chat/ensureAudio', async (c) => {
      const { messageId, contentIndex } = await c.req.json<EnsureAudioParams>();
      const { message } = sessions.getMessage(messageId, requireUser(c, world));
      const item = getItem(message, contentIndex);
      const speech = await synthesizeSpeech(String(item.value), soundOf(world, message, item));
      const sourceUrl = uploads.store('speech', speech, 'wav');
      const bytesPerMs = (SPEECH_SAMPLE_RATE * 2) / 1000;
      const durationMs = Math.round(speech.size / bytesPerMs);
      Object.assign(item, { $audioUrl: sourceUrl, $audioDurationMs: durationMs });
      return reply(c, { sourceUrl, durationMs });
    })
    .post('/chat/synthesizeAudioStream', async (c) => {
      const { messageId, contentIndex, format } = await c.req.json<SpeechStreamParams>();
      const { message } = sessions.getMessage(messageId, requireUser(c, world));
      if (format !== SpeechAudioFormat.Pcm) throw new Refusal('不支持的音频格式');
      const item = getItem(message, contentIndex);
      return streamSpeech(c, String(item.value), soundOf(world, message, item));
    })
    .post('/chat/translateMessage', async (c) => {
      const { messageIdFromDb, contentIndex } = await c.req.json<TranslateParams>();
      const { message } = sessions.getMessage(messageIdFromDb, requireUser(c, world));
      const item = getItem(message, contentIndex);
      const sourceText = getContentItemTranslatableText(item);
      if (!sourceText) throw new Refusal('没有可以翻译的文字');
      item.translation = { text: translate(sourceText), sourceText };
      return reply(c, {
        translations: [{ contentIndex, translation: item.translation }],
      } satisfies ChatTranslateMessageResult);
    })
    .post('/chat/generateQuickOptions', async (c) => {
      const viewer = requireUser(c, world);
      const { sessionId } = await c.req.json<{ sessionId: string }>();
      const session = sessions.get(sessionId, viewer);
      energy.charge(viewer, SUGGESTIONS_ENERGY, {
        type: EnergyLogType.QuickOptionsGenerate,
        work: works.find(session.partyIds[1]),
      });
      return reply(c, {
        quickOptions: { dialogue_choices: replies.suggest(session) },
        balances: readEnergyBalances(viewer),
      } satisfies QuickOptionsResult);
    });
}

export function chatControl(world: World) {
  return (
    new Hono()
      /** Adds `count` older messages to a chat. */
      .post('/fill', async (c) => {
        const { sessionId, count } = await c.req.json<{ sessionId: string; count: number }>();
        const session = world.sessions.find(sessionId);
        if (!session) throw new Refusal('没有这个会话');
        writeHistory(world, session, count);
        return reply(c);
      })
      /** Sets the page size for the messages of a chat. */
      .post('/pages', async (c) => {
        const { sessionId, size } = await c.req.json<{ sessionId: string; size: number }>();
        const session = world.sessions.find(sessionId);
        if (!session) throw new Refusal('没有这个会话');
        session.pageSize = size;
        return reply(c);
      })
  );
}

function pageMessages(
  session: Session,
  viewer: ServerUser,
  { newMessageCursor, historyCursor }: Record<string, string | undefined>,
): ServerChatMessage[] {
  const history = historyOf(session, viewer.user_id);
  if (newMessageCursor) {
    // Sorts the oldest changes first, because the next poll continues after the last change on this
    // page.
    return history
      .filter(({ updated_at }) => updated_at > Number(newMessageCursor))
      .sort((a, b) => a.updated_at - b.updated_at)
      .slice(0, session.pageSize ?? CHAT_CONSTS.CHAT_DEFAULT_NEW_MESSAGE_CURSOR_LIMIT);
  }
  const limit =
    session.mode === ChatSessionMode.Skit
      ? CHAT_CONSTS.CHAT_SKIT_DEFAULT_HISTORY_CURSOR_LIMIT
      : CHAT_CONSTS.CHAT_DEFAULT_HISTORY_CURSOR_LIMIT;
  const older = historyCursor
    ? history.filter(({ created_at }) => created_at < Number(historyCursor))
    : history;
  return older.slice(-(session.pageSize ?? limit)).reverse();
}

/**
 * Returns the voice that reads a message item aloud. In a story, the narrator may read for
 * characters without a voice.
 */
function soundOf(
  { voices, works }: World,
  { from_user_id }: ServerChatMessage,
  item: ContentItem,
): VoiceSound {
  const speakerId = String(from_user_id);
  const draft = works.findCopy(speakerId)?.draft;
  const pitch = works.find(speakerId)?.voice?.pitch;
  let sound = voices.findSound(draft?.voice) ?? (pitch ? { pitch } : undefined);
  if (draft?.mode === AgentMode.Skit) {
    const { characters, voice_fallback } = draft.profile;
    const slot = characters.find(({ card }) => card.userFields.nickname === item.character);
    const canNarratorRead = !item.character || voice_fallback === VoiceFallback.Narrator;
    const narrator = canNarratorRead ? (sound ?? voices.narrator.sound) : undefined;
    sound = voices.findSound(slot?.card.voice) ?? narrator;
  }
  if (!sound || !isSpeakableTextContentItem(item)) throw new Refusal('这条消息没有语音');
  return sound;
}

function getItem({ content }: ServerChatMessage, index: number): ContentItem {
  const item = getContentItems(content)[index];
  if (!item) throw new Refusal('消息不存在或已撤回');
  return item;
}

/** Only characters have relationship stages. */
function describeRelationship(copy: WorkCopy | undefined) {
  if (copy?.draft.mode !== AgentMode.Character) return { intimacy_score: null, relationship: null };
  const { relationship } = copy.draft;
  const stage = ContactRelationship.getStageAtScore(copy.intimacy, relationship);
  return {
    intimacy_score: copy.intimacy,
    relationship: { stage, thresholds: relationship.thresholds },
  };
}
