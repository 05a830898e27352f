import {
  type ContentItem,
  ContentItemType,
  type LocationValue,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import { resolveChatMessageCopyPayload } from './copyPayload';

const text: ContentItem = { type: ContentItemType.Text, value: ' 你好 ' };
const image: ContentItem = { type: ContentItemType.Image, value: 'https://pictures.test/a.png' };
const command: ContentItem = { type: ContentItemType.UserCommand, value: '下雨' };
const sticker: ContentItem = { type: ContentItemType.Sticker, value: 'STICKER-1' };
const transfer = (remark?: string): ContentItem => ({
  type: ContentItemType.Transfer,
  value: { amount: 5.2, remark },
});
const location = (value: LocationValue): ContentItem => ({ type: ContentItemType.Location, value });

const copy = (contents: ContentItem[], index?: number) => {
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents });
  const bubblePart = index === undefined ? undefined : ({ kind: 'content', index } as const);
  const payload = resolveChatMessageCopyPayload({ displayRole: 'to', content }, bubblePart);
  return payload && (payload.kind === 'text' ? payload.text : { picture: payload.uri });
};

test.each<[ContentItem, ReturnType<typeof copy>]>([
  [text, '你好'],
  [command, null],
  [image, { picture: 'https://pictures.test/a.png' }],
  [{ ...sticker, $sourceUrl: 'stickers/1.png' }, { picture: 'stickers/1.png' }],
  [sticker, null],
  [
    { type: ContentItemType.Video, value: 'https://pictures.test/a.mp4' },
    'https://pictures.test/a.mp4',
  ],
  [{ type: ContentItemType.Audio, value: '早安' }, '[语音] 早安'],
  [{ type: ContentItemType.Audio, value: ' ' }, null],
  [transfer(' 奶茶 '), '转账 ¥5.2（奶茶）'],
  [transfer(), '转账 ¥5.2'],
  [location({ place: '外滩', address: '中山东一路' }), '[位置] 外滩\n中山东一路'],
  [location({ place: ' ', address: '' }), '[位置] 位置'],
  [{ type: ContentItemType.Transfer }, '转账 ¥0'],
  [{ type: ContentItemType.Location, value: null }, '[位置] 位置'],
])('resolves the clipboard content for %j', (item, expected) => {
  expect(copy([item])).toEqual(expected);
});

test('copies a single item by itself and a whole message line by line', () => {
  const contents = [text, command, image];
  expect(copy(contents, 2)).toEqual({ picture: 'https://pictures.test/a.png' });
  expect(copy(contents, 1)).toBeNull();
  expect(copy(contents)).toBe('你好\nhttps://pictures.test/a.png');
  expect(copy([command, command])).toBeNull();
});
