import type { BlockedType } from '@/shared/social/blocks';

/** The post or comment that a like, report or block refers to. */
export type ForumRelated = { type: 'confession' | 'comment'; id: string };

export type BlockSuccess = {
  /** The post or comment whose menu was used, even if its author was blocked instead. */
  related: ForumRelated;
  blockedType: BlockedType;
  blockedId: string;
};
