import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import type { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { useTheme } from '@/ui/theme/useTheme';
import {
  ChatSessionDeleteConfirmKind,
  confirmClearChatSession,
  confirmDeleteChatSession,
} from './chatSessionDialogs';

type ChatSessionActionsOptions = {
  sessionId: string;
  deleteConfirmKind?: ChatSessionDeleteConfirmKind;
  peerAgentMode?: AgentMode;
};

/** Returns the actions that clear or delete a conversation. Both ask for confirmation. */
export function useChatSessionActions({
  sessionId,
  deleteConfirmKind = ChatSessionDeleteConfirmKind.Minichat,
  peerAgentMode,
}: ChatSessionActionsOptions) {
  const navigation = useNavigation();
  const theme = useTheme().dark ? ColorTone.Dark : undefined;
  const handleClearChatRecords = useCallback(
    () => confirmClearChatSession(sessionId, theme),
    [sessionId, theme],
  );
  const handleDeleteSession = useCallback(
    () =>
      confirmDeleteChatSession({
        sessionId,
        kind: deleteConfirmKind,
        peerAgentMode,
        isInFront: () => navigation.isFocused(),
        theme,
      }),
    [sessionId, deleteConfirmKind, peerAgentMode, navigation, theme],
  );
  return { handleClearChatRecords, handleDeleteSession };
}
