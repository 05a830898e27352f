import {
  coerceChatMediaContentItem,
  inferChatMediaTypeFromUrl,
  resolveAudioFileExtension,
  resolveFileMimeType,
} from './media-types';

test.each([
  ['https://media.example/v/clip.MP4?t=1', 'video'],
  ['covers/a.webp', 'image'],
  ['covers/a.txt', null],
  ['https://media.example/.mp4', null],
  ['', null],
])('address "%s" holds %s', (url, type) => {
  expect(inferChatMediaTypeFromUrl(url)).toBe(type);
});

test('a video sent as a picture becomes a plain video item', () => {
  const item = { type: 'image', value: 'a.mov', character: '阿月' } as const;
  expect(coerceChatMediaContentItem(item)).toStrictEqual({ type: 'video', value: 'a.mov' });
  const unknown = { ...item, value: 'a' };
  expect(coerceChatMediaContentItem(unknown)).toBe(unknown);
});

test.each([
  [{ mimeType: 'audio/x-own', fileName: 'a.mp3' }, 'audio/x-own'],
  [{ mimeType: '', fileName: 'my.song.M4A' }, 'audio/mp4'],
  [{ fileName: 'wav' }, 'audio/wav'],
  [{ fileName: 'a.constructor' }, undefined],
])('MIME type of %j is %s', (file, mimeType) => {
  expect(resolveFileMimeType(file)).toBe(mimeType);
});

test.each([
  ['audio/mpeg', 'a.wav', 'mp3'],
  ['AUDIO/MP3', undefined, 'mp3'],
  ['audio/x-m4a', undefined, 'm4a'],
  ['application/octet-stream', 'a.OPUS', 'opus'],
  ['application/octet-stream', 'a.txt', undefined],
])('audio extension of "%s" named %s is %s', (mimeType, fileName, extension) => {
  expect(resolveAudioFileExtension({ mimeType, fileName })).toBe(extension);
});
