import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import type { AgentMode } from '@/shared/chat/sessions';
import type { ColorTone } from '@/shared/color-tone';
import {
  ChatSessionDeleteConfirmKind,
  confirmClearChatSession,
  confirmDeleteChatSession,
} from './chatSessionDialogs';

type ChatSessionActionsOptions = {
  sessionId: string;
  deleteConfirmKind?: ChatSessionDeleteConfirmKind;
  peerAgentMode?: AgentMode;
  /** Of the page, and so of its dialogs. */
  theme?: ColorTone;
};

/** What a conversation's settings offer to remove; each asks first. */
export function useChatSessionActions({
  sessionId,
  deleteConfirmKind = ChatSessionDeleteConfirmKind.Minichat,
  peerAgentMode,
  theme,
}: ChatSessionActionsOptions) {
  const navigation = useNavigation();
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
        isWanted: () => navigation.isFocused(),
        theme,
      }),
    [sessionId, deleteConfirmKind, peerAgentMode, navigation, theme],
  );
  return { handleClearChatRecords, handleDeleteSession };
}
