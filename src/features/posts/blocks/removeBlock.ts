import { showFailure } from '@/platform/server/showFailure';
import type { BlockRecord } from '@/shared/social/blocks';
import { message } from '@/ui/overlays/toast/message';
import { apiBlocksDelete } from '../api';

/** Unblocks a post, comment or user. Returns whether that succeeded. */
export async function removeBlock({ blocked_type, blocked_id }: BlockRecord): Promise<boolean> {
  const bodyParams = { blockedType: blocked_type, blockedId: String(blocked_id) };
  try {
    await apiBlocksDelete({ bodyParams });
  } catch (error) {
    showFailure(error, '取消屏蔽失败');
    return false;
  }
  message.success('已取消屏蔽');
  return true;
}
