import { apiBlocksGetList } from '@/platform/user/blocks/api';
import type { BlockRecord } from '@/shared/social/blocks';
import { useCursorPagination } from '@/ui/list/useCursorPagination';

export function blockKey({ blocked_type, blocked_id }: BlockRecord): string {
  return `${blocked_type}_${blocked_id}`;
}

export function useBlockList() {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiBlocksGetList({ params: { cursor } }),
    errorMessagePrefix: '加载屏蔽列表失败',
    keepsRows: true,
  });
  const forget = (block: BlockRecord) =>
    pagination.removeItem((row) => blockKey(row) === blockKey(block));
  return { pagination, forget };
}
