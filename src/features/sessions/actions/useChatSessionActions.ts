import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import type { AgentMode } from '@/shared/chat/sessions';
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

/** What a conversation's settings offer to remove; each asks first. */
export function useChatSessionActions({
  sessionId,
  deleteConfirmKind = ChatSessionDeleteConfirmKind.Minichat,
  peerAgentMode,
}: ChatSessionActionsOptions) {
  const navigation = useNavigation();
  const handleClearChatRecords = useCallback(() => confirmClearChatSession(sessionId), [sessionId]);
  const handleDeleteSession = useCallback(
    () =>
      confirmDeleteChatSession(sessionId, deleteConfirmKind, peerAgentMode, () =>
        navigation.isFocused(),
      ),
    [sessionId, deleteConfirmKind, peerAgentMode, navigation],
  );
  return { handleClearChatRecords, handleDeleteSession };
}
