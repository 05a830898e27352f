import { useQuery } from '@tanstack/react-query';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { apiUsersGetById } from '@/features/sessions/open-chat/api';

/** The story world that the phone belongs to, as the home screen names it. */
export function useMiniPhoneWorld() {
  const skitUserId = useMiniPhoneSkitUserId();
  const { data: profile } = useQuery({
    queryKey: ['mini-phone-world', skitUserId],
    queryFn: () => apiUsersGetById({ params: { userId: skitUserId ?? '' } }),
    enabled: skitUserId !== undefined,
    refetchOnMount: 'always',
  });
  return {
    skitUserId,
    nickname: profile?.nickname || (skitUserId ? '角色世界' : '默认世界'),
    avatarUrl: profile?.avatar_url,
  };
}
