import { getUgcModerationBadgeLabel, ModerationStatus } from './moderation';

test.each([
  [undefined, null],
  [null, null],
  [ModerationStatus.UNDER_REVIEW, '审核中'],
  [ModerationStatus.APPROVED, null],
  [ModerationStatus.REJECTED, '未通过'],
  [ModerationStatus.NO_NEED, null],
  [ModerationStatus.PENDING, '审核中'],
  [7, '审核中'],
])('content with the moderation status %s has the badge %s', (status, badge) => {
  expect(getUgcModerationBadgeLabel(status)).toBe(badge);
});
