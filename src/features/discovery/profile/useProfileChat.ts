import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { ensureChatFriend } from '@/features/sessions/open-chat/ensureChatFriend';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { showTapFailure } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { ChatSessionMode } from '@/shared/chat/sessions';
import type { PublicUserProfile } from '@/shared/works/records';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { refreshPublicProfile } from './usePublicProfile';

type ProfileChatOptions = { userId: string; profile: PublicUserProfile };

/** Opens the chat with a user or character, and adds them as a friend if necessary. */
export function useProfileChat({ userId, profile }: ProfileChatOptions) {
  const [busy, setBusy] = useState(false);
  const guard = usePressGuard();
  const navigation = useNavigation();

  const befriend = async () => {
    const { sessionId, toUserId } = await ensureChatFriend(userId, { syncSessionList: false });
    void refreshPublicProfile(userId);
    return { sessionId, toUserId };
  };

  const openChat = async () => {
    setBusy(true);
    try {
      const { isFriend, sessionId, toUserId } = profile;
      const params = isFriend && sessionId && toUserId ? { sessionId, toUserId } : await befriend();
      useChatListStore.getState().addOrUpdateSession({
        ...params,
        sessionMode: ChatSessionMode.Minichat,
        nickname: profile.nickname ?? null,
        avatar_url: profile.avatar_url ?? null,
        lastTime: Date.now(),
        unreadCount: 0,
      });
      // Doesn't open the chat if the user has left the page in the meantime.
      if (navigation.isFocused()) {
        MiniPhoneNavigator.openApp({ appId: 'minichat', screen: 'chat', params });
      }
    } catch (error) {
      showTapFailure(error, '添加失败');
    }
    setBusy(false);
  };

  return {
    busy,
    openChat: () =>
      LoginGate.ensure({ entry: LoginGateEntry.AddFriend, onSuccess: () => guard(openChat) }),
  };
}
