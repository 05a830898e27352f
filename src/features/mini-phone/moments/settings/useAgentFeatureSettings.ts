import { useQuery } from '@tanstack/react-query';
import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback, useState } from 'react';
import { queryClient } from '@/platform/server/queryClient';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { apiAgentFeaturesGetSettings } from './api';

const QUERY_KEY = ['agent-feature-settings'];

/** The settings of the AI friends' own activity, and the dialog that changes a copy of them. */
export function useAgentFeatureSettings({ onSettingsSaved }: { onSettingsSaved: () => void }) {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const { data: featureSettings, refetch } = useQuery({
    queryKey: QUERY_KEY,
    queryFn: apiAgentFeaturesGetSettings,
    enabled: isAuthenticated,
  });
  const navigation = useNavigation();
  const [setupSettingsSnapshot, setSnapshot] = useState<AgentFeatureSettings>();

  // A page that opens on top must not lie below the dialog.
  useFocusEffect(useCallback(() => () => setSnapshot(undefined), []));

  return {
    featureSettings,
    setupSettingsSnapshot,
    setupDialogVisible: setupSettingsSnapshot !== undefined,
    openSetupDialog: async () => {
      if (!LoginGate.ensure({ entry: LoginGateEntry.Action })) return;
      // What failed to load with the page gets another chance.
      const settings = featureSettings ?? (await refetch()).data;
      if (navigation.isFocused()) setSnapshot(settings);
    },
    dismissSetupDialog: () => setSnapshot(undefined),
    handleSetupSaved: (saved: AgentFeatureSettings) => {
      queryClient.setQueryData(QUERY_KEY, saved);
      onSettingsSaved();
    },
  };
}
