import { isListed } from '@/platform/server/isListed';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { BlockRecord } from '@/shared/social/blocks';
import { apiBlocksGetList, type BlockTarget } from './api';

/** Asks the viewer's own list. */
export function isBlocked(target: BlockTarget, options: LookOptions): Promise<boolean> {
  return isListed<BlockRecord>(
    (row) =>
      row.blocked_type === target.blockedType &&
      String(row.blocked_id) === String(target.blockedId),
    (last) => apiBlocksGetList({ params: { cursor: last?.created_at } }, options),
  );
}
