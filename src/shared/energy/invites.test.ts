import { buildPromotionInviteUrl } from './invites';

const serverUrl = 'https://example.com';

test.each([
  ['\u200b AB 12\n3\u3000', 'https://example.com/i/AB123'],
  ['a/b?语', 'https://example.com/i/a%2Fb%3F%E8%AF%AD'],
])('the invitation link for the code %j is %s', (invite_code, url) => {
  expect(buildPromotionInviteUrl({ invite_code, serverUrl })).toBe(url);
});

test('rejects an invitation link without a code or a site address', () => {
  expect(() => buildPromotionInviteUrl({ invite_code: ' \n', serverUrl: '' })).toThrow(
    '邀请码不能为空',
  );
  expect(() => buildPromotionInviteUrl({ invite_code: 'a', serverUrl: '' })).toThrow(
    '站点根 URL 不能为空',
  );
});
