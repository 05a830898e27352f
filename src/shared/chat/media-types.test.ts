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
])('detects the media type of the address "%s" as %s', (url, type) => {
  expect(inferChatMediaTypeFromUrl(url)).toBe(type);
});

test('converts a video sent as an image to a plain video item', () => {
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
])('resolves the MIME type of %j to %s', (file, mimeType) => {
  expect(resolveFileMimeType(file)).toBe(mimeType);
});

test.each([
  ['audio/mpeg', 'a.wav', 'mp3'],
  ['AUDIO/MP3', undefined, 'mp3'],
  ['audio/x-m4a', undefined, 'm4a'],
  ['application/octet-stream', 'a.OPUS', 'opus'],
  ['application/octet-stream', 'a.txt', undefined],
])('audio of type "%s" named %s has the extension %s', (mimeType, fileName, extension) => {
  expect(resolveAudioFileExtension({ mimeType, fileName })).toBe(extension);
});
