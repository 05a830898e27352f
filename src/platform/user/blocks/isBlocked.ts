import { isListed } from '@/platform/server/isListed';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { BlockRecord } from '@/shared/social/blocks';
import { apiBlocksGetList } from './api';

/** Also of a kind that this build doesn't know yet. */
export type BlockTarget = { blockedType: string; blockedId: string | number };

/** Asks the viewer's own list. */
export function isBlocked(target: BlockTarget, options: ReadOptions): Promise<boolean> {
  return isListed<BlockRecord>(
    (row) =>
      row.blocked_type === target.blockedType &&
      String(row.blocked_id) === String(target.blockedId),
    (last) => apiBlocksGetList({ params: { cursor: last?.created_at } }, options),
  );
}
