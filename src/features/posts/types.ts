import type { BlockedType } from '@/shared/social/blocks';

/** What a like, a report or a block is about. */
export type ForumRelated = { type: 'confession' | 'comment'; id: string };

export type BlockSuccess = {
  /** Where the block was made from, also when it is about that entry's author. */
  related: ForumRelated;
  blockedType: BlockedType;
  blockedId: string;
};
