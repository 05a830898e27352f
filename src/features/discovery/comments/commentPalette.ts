export const DEFAULT_TWO_LEVEL_COMMENT_PALETTE = {
  textPrimary: '#1A1A1A',
  textSecondary: '#666666',
  textFaint: '#999999',
  likeActive: '#FF2442',
  likeInactive: '#999999',
  replyMention: '#3B82F6',
  authorBadgeBg: 'rgba(59, 130, 246, 0.15)',
  authorBadgeText: '#3B82F6',
};
export type TwoLevelCommentPalette = typeof DEFAULT_TWO_LEVEL_COMMENT_PALETTE;

export function resolveTwoLevelCommentPalette(
  palette?: Partial<TwoLevelCommentPalette>,
): TwoLevelCommentPalette {
  return palette
    ? { ...DEFAULT_TWO_LEVEL_COMMENT_PALETTE, ...palette }
    : DEFAULT_TWO_LEVEL_COMMENT_PALETTE;
}
