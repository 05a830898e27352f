import { useEffect, useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import type { LikeState } from './toggleLike';
import { toggleWorkLike } from './toggleWorkLike';

/** Manages the viewer's like of a work. The heart changes once the server has responded. */
export function useBlueprintLike({
  userId,
  initialState: { is_liked = false, like_count = 0 } = {},
  onToggled,
}: {
  userId?: string;
  initialState?: Partial<LikeState>;
  onToggled?: (like: LikeState) => void;
}) {
  const [like, setLike] = useState<LikeState>({ is_liked, like_count });
  const [loading, setLoading] = useState(false);
  const guard = usePressGuard();
  const newestUserId = useNewest(userId);
  useEffect(() => setLike({ is_liked, like_count }), [userId, is_liked, like_count]);

  const toggle = async () => {
    if (!userId) return;
    setLoading(true);
    try {
      await toggleWorkLike(userId, like.is_liked, (newState) => {
        if (userId === newestUserId.current) setLike(newState);
        onToggled?.(newState);
      });
    } catch (error) {
      showTapFailure(error, '操作失败，请稍后重试');
    }
    setLoading(false);
  };
  const toggleLike = () =>
    LoginGate.ensure({ entry: LoginGateEntry.ToggleLike, onSuccess: () => guard(toggle) });
  return { ...like, loading, toggleLike };
}
