import { ensureDone } from '@/platform/server/ensureDone';
import { showUnreported } from '@/platform/server/showUnreported';
import type { BlockRecord } from '@/shared/social/blocks';
import { message } from '@/ui/overlays/toast/message';
import { apiBlocksDelete } from '../api';
import { isBlocked } from '../isBlocked';

/** Gives whether the block is gone. */
export async function liftBlock({ blocked_type, blocked_id }: BlockRecord): Promise<boolean> {
  const bodyParams = { blockedType: blocked_type, blockedId: blocked_id };
  try {
    await ensureDone(
      (options) => apiBlocksDelete({ bodyParams }, options),
      async (options) => !(await isBlocked(bodyParams, options)),
    );
  } catch (error) {
    showUnreported(error, '取消屏蔽失败');
    return false;
  }
  message.success('已取消屏蔽');
  return true;
}
