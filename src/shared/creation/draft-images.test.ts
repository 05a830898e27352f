import {
  applyChatBackgroundUrlChange,
  applyPortraitUrlChange,
  resolveAvatarUrl,
  resolveChatBackgroundUrl,
} from './draft-images';

test('a new portrait becomes the avatar and the only intro image, but clearing it keeps both', () => {
  const before = { avatar_url: 'old.webp', intro_images: ['1.webp', '2.webp'] };
  expect(applyPortraitUrlChange(before, ' new.webp ')).toEqual({
    portrait_url: 'new.webp',
    avatar_url: 'new.webp',
    intro_images: ['new.webp'],
  });
  expect(applyPortraitUrlChange(before, ' ')).toEqual({ ...before, portrait_url: '' });
});

test('uses the portrait if the avatar is blank', () => {
  expect(resolveAvatarUrl({ avatar_url: ' ', portrait_url: ' p.webp ' })).toBe('p.webp');
  expect(resolveAvatarUrl(undefined)).toBe('');
});

test('uses the first intro image as the background only if the caller allows it', () => {
  const fields = { chat_backgrounds: [' '], intro_images: [' i.webp '] };
  expect(resolveChatBackgroundUrl(fields)).toBe('');
  expect(resolveChatBackgroundUrl(fields, { fallbackToIntro: true })).toBe('i.webp');
  expect(
    resolveChatBackgroundUrl(
      { ...fields, chat_backgrounds: ['b.webp'] },
      { fallbackToIntro: true },
    ),
  ).toBe('b.webp');
});

test('clearing the chat background leaves an empty list, not an empty address', () => {
  expect(applyChatBackgroundUrlChange({ chat_backgrounds: ['b.webp'] }, ' ')).toEqual({
    chat_backgrounds: [],
  });
});
