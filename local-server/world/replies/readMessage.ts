import { collectVisibleText } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { SpeechTopic } from '../characters/types';

/** The first that fits counts. */
const TOPIC_WORDS: [SpeechTopic, RegExp][] = [
  ['goodnight', /晚安|睡了|去睡|睡觉|good ?night/i],
  ['fond', /(喜欢|爱|想)(上|死)?你|在一起|嫁给|娶我|[❤💕😍😘]/u],
  ['sad', /难过|伤心|哭|好累|有点累|累了|烦|委屈|压力|失眠|孤独|孤单|崩溃|分手|加班|[😭😢😔]/u],
  ['joke', /哈哈|笑话|嘿嘿|233|[😂🤣😆]/u],
  ['pat', /拍了一下|拍拍|戳|摸摸/],
  ['praise', /好看|漂亮|可爱|厉害|真棒|太棒|真好|温柔|聪明|谢谢|多谢|👍/],
  ['food', /吃|饿|饭|早餐|夜宵|火锅|奶茶|咖啡|蛋糕|好香/],
  ['weather', /天气|下雨|下雪|太阳|刮风|台风|好冷|好热|降温/],
  [
    'greeting',
    /^(你好|您好|嗨|哈喽|喂|早|在吗|在么|hi|hey|hello)|(早上|上午|中午|下午|晚上)好|我来了/i,
  ],
  ['question', /[?？]|怎么|为什么|什么|[吗呢]$/],
];

const WISH_WORDS: [ContentItemType, RegExp][] = [
  [ContentItemType.Image, /照片|图片|自拍|拍一?张|发张图/],
  [ContentItemType.Audio, /语音|声音|唱|念给我|说给我听/],
  [ContentItemType.Location, /在哪|哪里|位置|定位|地址/],
  [ContentItemType.Transfer, /红包|转账|没钱|请我/],
  [ContentItemType.Sticker, /表情|斗图|贴纸/],
];

const SIGHTS: readonly ContentItemType[] = [
  ContentItemType.Image,
  ContentItemType.Video,
  ContentItemType.Sticker,
];

export function readTopic(items: readonly ContentItem[]): SpeechTopic {
  if (items.some(({ type }) => type === ContentItemType.Transfer)) return 'transfer';
  if (items.some(({ type }) => SIGHTS.includes(type))) return 'picture';
  return findByWords(TOPIC_WORDS, items) ?? 'unknown';
}

/** What kind of thing somebody asks for. */
export function readWish(items: readonly ContentItem[]): ContentItemType | undefined {
  return findByWords(WISH_WORDS, items);
}

function findByWords<T>(table: [T, RegExp][], items: readonly ContentItem[]): T | undefined {
  const text = collectVisibleText(items);
  return table.find(([, words]) => words.test(text))?.[0];
}
