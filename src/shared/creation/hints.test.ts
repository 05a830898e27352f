import { resolveCreationReviewHint, shouldShowCreationDraftListCardHint } from './hints';

const ownWork = { isBlueprintCreatorViewer: true, isLivePublished: false };

test.each([
  [{ ...ownWork, isBlueprintCreatorViewer: false, status: 'pending' }, null],
  [{ ...ownWork, status: 'pending' }, '该作品已提交公开上架审核，通过前仅你可见'],
  [
    { ...ownWork, isLivePublished: true, status: 'pending' },
    '该作品有新版本正在公开审核中，当前展示的是审核中内容',
  ],
  [{ ...ownWork, status: 'rejected', rejectedReason: ' ' }, '该作品公开上架未通过'],
  [{ ...ownWork, status: 'rejected', rejectedReason: ' 图片 ' }, '该作品公开上架未通过：图片'],
  [{ ...ownWork, status: null }, null],
] as const)('resolves the review hint for %j', (work, hint) => {
  expect(resolveCreationReviewHint(work)).toBe(hint);
});

test('the card of a work under review does not show the hint for unpublished drafts', () => {
  const card = { showMineBadges: true, hasPendingReview: false, isLivePublished: false };
  expect(shouldShowCreationDraftListCardHint(card)).toBe(true);
  expect(shouldShowCreationDraftListCardHint({ ...card, hasPendingReview: true })).toBe(false);
});
