import { isListed } from '@/platform/server/isListed';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { BlockRecord } from '@/shared/social/blocks';
import { apiBlocksGetList } from './api';

/** `blockedType` is any text, since the server may have kinds that this build doesn't know. */
export type BlockTarget = { blockedType: string; blockedId: string | number };

/** Searches the viewer's own block list. */
export function isBlocked(target: BlockTarget, options: ReadOptions): Promise<boolean> {
  return isListed<BlockRecord>(
    (row) =>
      row.blocked_type === target.blockedType &&
      String(row.blocked_id) === String(target.blockedId),
    (last) => apiBlocksGetList({ params: { cursor: last?.created_at } }, options),
  );
}
