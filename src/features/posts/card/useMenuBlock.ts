import { useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import type { UserId } from '@/shared/account/session';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiBlocksCreate } from '../api';
import type { BlockSuccess, ForumRelated } from '../types';
import type { MoreMenuItem } from './moreMenuItem';

type MenuBlockOptions = {
  onSuccess?: (success: BlockSuccess) => void;
  /** Blocks this user instead of the post or comment. */
  blockedUserId?: UserId;
};

export function useMenuBlock({ onSuccess, blockedUserId }: MenuBlockOptions = {}): MoreMenuItem {
  const [isBlocking, setIsBlocking] = useState(false);
  const guard = usePressGuard();

  const block = async (related: ForumRelated) => {
    const target =
      blockedUserId === undefined
        ? { blockedType: related.type, blockedId: related.id }
        : { blockedType: 'user' as const, blockedId: String(blockedUserId) };
    setIsBlocking(true);
    try {
      const response = await withLoading('屏蔽中…', () => apiBlocksCreate({ bodyParams: target }));
      if (response?.success === false) throw new Error('屏蔽失败');
    } catch (error) {
      showTapFailure(error, '屏蔽失败');
      return;
    } finally {
      setIsBlocking(false);
    }
    message.success('已屏蔽');
    onSuccess?.({ related, ...target });
  };

  return {
    ...(blockedUserId === undefined
      ? { menuId: 'block', title: '屏蔽' }
      : { menuId: 'blockUser', title: '屏蔽该用户' }),
    leadingIcon: 'cancel',
    hidden: isBlocking,
    onPress: ({ related }) => {
      if (LoginGate.ensure({ entry: LoginGateEntry.Action })) void guard(() => block(related));
    },
  };
}
