import { useQuery } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { queryClient } from '@/platform/server/queryClient';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { apiAgentFeaturesGetSettings } from './api';

const QUERY_KEY = ['agent-feature-settings'];

/** Loads the settings of the AI friends, and controls the dialog that edits them. */
export function useAgentFeatureSettings({ onSettingsSaved }: { onSettingsSaved: () => void }) {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const { data: featureSettings, refetch } = useQuery({
    queryKey: QUERY_KEY,
    queryFn: apiAgentFeaturesGetSettings,
    enabled: isAuthenticated,
  });
  const navigation = useNavigation();
  const [setupSettingsSnapshot, setSnapshot] = useState<AgentFeatureSettings>();
  useCloseWithPage(() => setSnapshot(undefined));

  return {
    featureSettings,
    setupSettingsSnapshot,
    setupDialogVisible: setupSettingsSnapshot !== undefined,
    openSetupDialog: async () => {
      if (!LoginGate.ensure({ entry: LoginGateEntry.Action })) return;
      // Loads the settings if the page hasn't received them yet.
      const settings = featureSettings ?? (await refetch()).data;
      if (navigation.isFocused()) setSnapshot(settings);
    },
    dismissSetupDialog: () => setSnapshot(undefined),
    handleSetupSaved: (saved: AgentFeatureSettings) => {
      // Cancels a pending load, because its response may be older than the saved settings.
      void queryClient.cancelQueries({ queryKey: QUERY_KEY });
      queryClient.setQueryData(QUERY_KEY, saved);
      onSettingsSaved();
    },
  };
}
