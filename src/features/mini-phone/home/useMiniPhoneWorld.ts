import { useQuery } from '@tanstack/react-query';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { apiUsersGetById } from '@/platform/user/api';
import { useIsLate } from '@/ui/hooks/useIsLate';

const BLANK = '\u00a0';

/** Returns the phone's story, if any, and the name and avatar for the home screen. */
export function useMiniPhoneWorld() {
  const skitUserId = useMiniPhoneSkitUserId();
  const { data: profile, isLoading } = useQuery({
    queryKey: ['mini-phone-world', skitUserId],
    queryFn: () => apiUsersGetById({ params: { userId: skitUserId ?? '' } }),
    enabled: skitUserId !== undefined,
    refetchOnMount: 'always',
  });
  const isLate = useIsLate();
  const defaultName = skitUserId ? '角色世界' : '默认世界';
  return {
    skitUserId,
    // Starts with a blank name. Otherwise the default name would flash before the real name loads.
    nickname: profile?.nickname || (isLoading && !isLate ? BLANK : defaultName),
    avatarUrl: profile?.avatar_url,
  };
}
