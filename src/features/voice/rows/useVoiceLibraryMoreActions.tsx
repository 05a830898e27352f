import { useCallback, useState } from 'react';
import { ColorTone } from '@/shared/color-tone';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { useNewest } from '@/ui/hooks/useNewest';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { askToDeleteVoice } from './askToDeleteVoice';
import { RenameVoiceDialog } from './RenameVoiceDialog';
import { useSamePage } from './useSamePage';

type VoiceLibraryMoreActionsOptions = {
  /** `voice` still has its old name. */
  onRenamed: (renamed: { voice: VoiceMaterial; displayName: string }) => void;
  onDeleted: (voice: VoiceMaterial) => void;
};

/** The menu for the user's own voices. The screen must render `moreActionsDialog` once. */
export function useVoiceLibraryMoreActions(options: VoiceLibraryMoreActionsOptions) {
  const [voiceToRename, setVoiceToRename] = useState<VoiceMaterial | null>(null);
  const newest = useNewest({ ...options, createPageCheck: useSamePage() });

  const openMoreActions = useCallback((voice: VoiceMaterial) => {
    const { createPageCheck } = newest.current;
    actionSheet.show({
      tone: ColorTone.Dark,
      options: [
        {
          key: 'rename',
          label: '重命名',
          icon: 'pencil-outline',
          // Copies the voice, so that a slow rename from an earlier dialog doesn't close this one.
          onPress: () => setVoiceToRename({ ...voice }),
        },
        {
          key: 'delete',
          label: '删除',
          icon: 'delete-outline',
          destructive: true,
          onPress: () =>
            void askToDeleteVoice(voice, {
              isWanted: createPageCheck(),
              onDeleted: () => newest.current.onDeleted(voice),
            }),
        },
      ],
    });
  }, []);

  return {
    openMoreActions,
    moreActionsDialog: (
      <RenameVoiceDialog
        voice={voiceToRename}
        onRenamed={(voice, displayName) => {
          options.onRenamed({ voice, displayName });
          setVoiceToRename((now) => (now === voice ? null : now));
        }}
        onCancel={() => setVoiceToRename(null)}
      />
    ),
  };
}
