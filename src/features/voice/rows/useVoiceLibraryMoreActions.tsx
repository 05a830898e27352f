import { useCallback, useState } from 'react';
import { ColorTone } from '@/shared/color-tone';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { useNewest } from '@/ui/hooks/useNewest';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { askToDeleteVoice } from './askToDeleteVoice';
import { RenameVoiceDialog } from './RenameVoiceDialog';
import { useSamePage } from './useSamePage';

type VoiceLibraryMoreActionsOptions = {
  /** The voice comes as it was called before. */
  onRenamed: (renamed: { voice: VoiceMaterial; displayName: string }) => void;
  onDeleted: (voice: VoiceMaterial) => void;
};

/** What a user can do with a voice of their own. The caller places the dialog once on its screen. */
export function useVoiceLibraryMoreActions(options: VoiceLibraryMoreActionsOptions) {
  const [renaming, setRenaming] = useState<VoiceMaterial | null>(null);
  const newest = useNewest({ ...options, notePage: useSamePage() });

  const openMoreActions = useCallback((voice: VoiceMaterial) => {
    const { notePage } = newest.current;
    actionSheet.show({
      tone: ColorTone.Dark,
      options: [
        {
          key: 'rename',
          label: '重命名',
          icon: 'pencil-outline',
          // A copy, which tells this dialog from one that was closed while its name was sent.
          onPress: () => setRenaming({ ...voice }),
        },
        {
          key: 'delete',
          label: '删除',
          icon: 'delete-outline',
          destructive: true,
          onPress: () =>
            void askToDeleteVoice(voice, {
              isWanted: notePage(),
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
        voice={renaming}
        onRenamed={(voice, displayName) => {
          options.onRenamed({ voice, displayName });
          setRenaming((now) => (now === voice ? null : now));
        }}
        onCancel={() => setRenaming(null)}
      />
    ),
  };
}
