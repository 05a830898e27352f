import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserId } from '@/shared/account/session';

export function useIsOwn(authorId: UserId): boolean {
  return useGlobalAuthStore(
    ({ authData }) => authData !== null && String(authData.user.user_id) === String(authorId),
  );
}
