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
import { AgentMode, ChatSessionMode, RealtimeStatus } from '@/shared/chat/sessions';
import { readEnergyBalances } from '@/shared/energy/math';
import { generateShortId } from '@/shared/ids';
import { Refusal, reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';
import { hasEnergy, spendEnergy } from '../world/energy';
import { historyOf, type Session } from '../world/sessions';
import { makeWavFile, SPEECH_SAMPLE_RATE, synthesizeSpeech } from '../world/speech';
import { translate } from '../world/translate';
import type { ServerUser } from '../world/users';
import type { WorkCopy } from '../world/works';
import { findPeerId, findPerson, findSession } from './sessions';

type ChatSendParams = { sessionId: string; content: ChatMessageContent };
type EnsureAudioParams = { messageId: string; contentIndex: number };
type TranslateParams = { messageIdFromDb: string; contentIndex: number };

const SUGGESTIONS_ENERGY = 0.5;

export function chatRoutes(world: World) {
  const { replies, sessions, uploads, works } = world;
  return new Hono()
    .get('/chat/getMessages', (c) => {
      const viewer = signedIn(c, world);
      const session = findSession(world, c.req.query('sessionId'), viewer);
      const { isTyping, waitsForEnergy } = replies.observe(session);
      return reply(c, {
        items: pageMessages(session, viewer, c.req.query()),
        realtime_status: isTyping ? RealtimeStatus.Typing : null,
        ...describeRelationship(works.findCopy(session.partyIds[1])),
        balances: readEnergyBalances(viewer),
        insufficientAiEnergy: waitsForEnergy,
      } satisfies ChatMessagesPage);
    })
    .post('/chat/sendMessage', async (c) => {
      const viewer = signedIn(c, world);
      const { sessionId, content } = await c.req.json<ChatSendParams>();
      const session = findSession(world, sessionId, viewer);
      if (!isVisibleMessage(content)) throw new Refusal('不能发送空消息');
      // A message that comes again, because its answer got lost, still stands once.
      const message =
        historyOf(session, viewer.user_id).findLast(
          (known) => known.content.messageId === content.messageId,
        ) ?? sessions.addMessage(session, viewer.user_id, content);
      replies.think(session);
      return reply(c, {
        sessionId,
        content: message.content,
        createdAt: message.created_at,
      } satisfies ChatSendReply);
    })
    .post('/chat/wake', async (c) => {
      const viewer = signedIn(c, world);
      const { sessionId } = await c.req.json<{ sessionId: string }>();
      const session = findSession(world, sessionId, viewer);
      const person = findPerson(world, findPeerId(session, viewer));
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
      const viewer = signedIn(c, world);
      const { session, message } = findMessage(world, c.req.query('messageIdFromDb'), viewer);
      sessions.forget(session, viewer.user_id, message);
      return reply(c);
    })
    .post('/chat/recallMessage', (c) => {
      const viewer = signedIn(c, world);
      const { message } = findMessage(world, c.req.query('messageIdFromDb'), viewer);
      const { content } = message;
      const isAllowed = canRecallChatMessage(toChatMessage(message, viewer.user_id));
      if (!isAllowed || content.type !== ChatMessageType.UserOrAgentMessage) {
        throw new Refusal('只能撤回自己一小时内发出的消息');
      }
      return reply(c, { content: sessions.recall(message, content) });
    })
    .post('/chat/ensureAudio', async (c) => {
      const { messageId, contentIndex } = await c.req.json<EnsureAudioParams>();
      const { message } = findMessage(world, messageId, signedIn(c, world));
      const item = getItem(message, contentIndex);
      const pitch = works.find(String(message.from_user_id))?.voice?.pitch;
      if (!pitch || !isSpeakableTextContentItem(item)) throw new Refusal('这条消息没有语音');
      const speech = synthesizeSpeech(String(item.value), pitch);
      const sourceUrl = `uploads/speech/${generateShortId()}.wav`;
      const durationMs = Math.round((speech.length / SPEECH_SAMPLE_RATE) * 1000);
      uploads.set(sourceUrl, makeWavFile(speech));
      Object.assign(item, { $audioUrl: sourceUrl, $audioDurationMs: durationMs });
      return reply(c, { sourceUrl, durationMs });
    })
    .post('/chat/translateMessage', async (c) => {
      const { messageIdFromDb, contentIndex } = await c.req.json<TranslateParams>();
      const { message } = findMessage(world, messageIdFromDb, signedIn(c, world));
      const item = getItem(message, contentIndex);
      const sourceText = getContentItemTranslatableText(item);
      if (!sourceText) throw new Refusal('没有可以翻译的文字');
      item.translation = { text: translate(sourceText), sourceText };
      return reply(c, {
        translations: [{ contentIndex, translation: item.translation }],
      } satisfies ChatTranslateMessageResult);
    })
    .post('/chat/generateQuickOptions', async (c) => {
      const viewer = signedIn(c, world);
      const { sessionId } = await c.req.json<{ sessionId: string }>();
      const session = findSession(world, sessionId, viewer);
      if (!hasEnergy(viewer)) throw new Refusal('能量不足，签到可以领取能量');
      spendEnergy(viewer, SUGGESTIONS_ENERGY);
      return reply(c, {
        quickOptions: { dialogue_choices: replies.suggest(session) },
        balances: readEnergyBalances(viewer),
      } satisfies QuickOptionsResult);
    });
}

function pageMessages(
  session: Session,
  viewer: ServerUser,
  { newMessageCursor, historyCursor }: Record<string, string | undefined>,
): ServerChatMessage[] {
  const history = historyOf(session, viewer.user_id);
  if (newMessageCursor) {
    // The earliest changes first: the next poll goes on from the last of them.
    return history
      .filter(({ updated_at }) => updated_at > Number(newMessageCursor))
      .sort((a, b) => a.updated_at - b.updated_at)
      .slice(0, CHAT_CONSTS.CHAT_DEFAULT_NEW_MESSAGE_CURSOR_LIMIT);
  }
  const limit =
    session.mode === ChatSessionMode.Skit
      ? CHAT_CONSTS.CHAT_SKIT_DEFAULT_HISTORY_CURSOR_LIMIT
      : CHAT_CONSTS.CHAT_DEFAULT_HISTORY_CURSOR_LIMIT;
  const older = historyCursor
    ? history.filter(({ created_at }) => created_at < Number(historyCursor))
    : history;
  return older.slice(-limit).reverse();
}

/** Finds only what the viewer can see. */
function findMessage(
  { sessions }: World,
  messageId: number | string | undefined,
  { user_id }: ServerUser,
): { session: Session; message: ServerChatMessage } {
  for (const session of sessions.listOf(user_id)) {
    const message = historyOf(session, user_id).find(
      ({ messageIdFromDb }) => String(messageIdFromDb) === String(messageId),
    );
    if (message) return { session, message };
  }
  throw new Refusal('消息不存在或已删除');
}

function getItem({ content }: ServerChatMessage, index: number): ContentItem {
  const item = getContentItems(content)[index];
  if (!item) throw new Refusal('消息不存在或已撤回');
  return item;
}

/** People have no stages. */
function describeRelationship(copy: WorkCopy | undefined) {
  if (copy?.draft.mode !== AgentMode.Character) return { intimacy_score: null, relationship: null };
  const { relationship } = copy.draft;
  const stage = ContactRelationship.getStageAtScore(copy.intimacy, relationship);
  return {
    intimacy_score: copy.intimacy,
    relationship: { stage, thresholds: relationship.thresholds },
  };
}
