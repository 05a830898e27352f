import { type ContentItem, ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import { AgentMode } from '@/shared/chat/sessions';
import type { SkitDraft } from '@/shared/creation/types';
import { displayTimestamp } from '@/shared/dates';
import type { World } from '../world';
import type { CharacterVoice } from './characters/types';
import { writeLine } from './replies/composeAnswer';
import { pickInTurn } from './replies/pickInTurn';
import { makeSticker, STICKERS } from './replies/stickers';
import type { Session } from './sessions';

const SECOND = 1000;
const GAPS = [20, 45, 0, 8, 120, 15, 90, 5 * 3600].map((seconds) => seconds * SECOND);
const SENDERS = [0, 1, 1, 0, 1] as const;

const TEXTS = [
  '在吗？',
  '刚下班，地铁上居然有座，今天运气不错 🎉',
  '哈哈哈哈哈哈哈哈',
  '你上次说的那家店我去了。门口排了很长的队，前面的大爷带着象棋，后面的小朋友背完了整首《春江花月夜》，等轮到我的时候，老板说只剩最后一份，问我要不要和拼桌的人分。我分了，他把葱都给了我。',
  'Hello, how are you? 我在学英语，先拿你练练 😄',
  '（把伞往你那边挪了挪）一起走吧',
  '嗯',
  '明天要带的东西：\n1. 身份证\n2. 充电器\n3. 一颗平常心',
  '好的👌',
  '刚才信号不好，你说的“第三个路口”后面是左转还是右转？',
  '👨‍👩‍👧‍👦🏳️‍🌈🥟',
];

type Writer = (number: number, voice?: CharacterVoice) => ContentItem[];

const writeText: Writer = (number) => [
  { type: ContentItemType.Text, value: `${number}. ${pickInTurn(TEXTS, number)}` },
];
const quote: Writer = (number, voice) =>
  voice ? writeLine(pickInTurn(Object.values(voice.lines).flat(), number)) : writeText(number);
const show =
  (value: string): Writer =>
  () => [{ type: ContentItemType.Image, value }];

const WRITERS: Writer[] = [
  writeText,
  quote,
  writeText,
  show('scenes/zhou-du.webp'),
  quote,
  writeText,
  (number) => [makeSticker(pickInTurn(STICKERS, number))],
  writeText,
  quote,
  (number) => [...writeText(number), ...show('works/tuan-zi.webp')(number)],
  writeText,
  () => [{ type: ContentItemType.Audio, value: '喂，听得见吗？我到楼下了，你慢慢来。' }],
  writeText,
  () => [{ type: ContentItemType.Transfer, value: { amount: 25.5, remark: '昨天的饭钱' } }],
  quote,
  () => [
    { type: ContentItemType.Location, value: { place: '人民公园 · 东门', address: '天府路1号' } },
  ],
  writeText,
  show('scenes/lost.webp'), // this image doesn't exist
  quote,
];
const RECALLED_EVERY = 29;

/** Returns a `Writer` for story sections with narration and lines of up to two speakers. */
const writeSection =
  (speakers: readonly string[]): Writer =>
  (number) => [
    { type: ContentItemType.Narrator, value: `${number}. ${pickInTurn(TEXTS, number)}` },
    ...speakers.slice(0, 2).map((_, index) => ({
      type: ContentItemType.Text,
      value: pickInTurn(TEXTS, number * 3 + index),
      character: pickInTurn(speakers, number + index),
    })),
  ];

/** Adds `count` older messages to a conversation, numbered from the oldest. */
export function writeHistory({ sessions, works }: World, session: Session, count: number): void {
  const { work, draft } = works.findCopy(session.partyIds[1]) ?? {};
  const voice = work?.voice;
  const speakers = draft?.mode === AgentMode.Skit ? namesOfCast(draft) : undefined;
  let createdAt = session.createdAt;
  const messages = [];
  for (let number = count; number > 0; number--) {
    createdAt -= pickInTurn(GAPS, number);
    const sender = pickInTurn(SENDERS, number);
    const writers = speakers ? [sender === 1 ? writeSection(speakers) : writeText] : WRITERS;
    const contents = pickInTurn(writers, number)(number, sender === 1 ? voice : undefined);
    const content = {
      ...MsgContentMaker.makeUserOrAgentByLLM({ contents }),
      datetime: displayTimestamp(createdAt),
    };
    messages.push({
      fromId: session.partyIds[sender],
      content:
        number % RECALLED_EVERY === 0 ? MsgContentMaker.applyRecall(content, createdAt) : content,
      createdAt,
    });
  }
  sessions.addHistory(session, messages);
}

const namesOfCast = ({ profile }: SkitDraft) =>
  profile.characters.map(({ card }) => card.userFields.nickname);
