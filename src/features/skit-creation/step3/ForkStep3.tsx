import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { View } from 'react-native';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { OutputSettingsSection } from '../presentation/OutputSettingsSection';
import { SampleDialogueSection } from '../presentation/SampleDialogueSection';
import { ScenePreviewSection } from '../presentation/ScenePreviewSection';
import { TitleSection } from '../presentation/TitleSection';
import { ForkTitle } from '../saving/ForkTitle';
import { SkitEditorPage } from '../saving/SkitEditorPage';
import { returnToSkitStep2 } from '../saving/skitEditorPages';
import { useSkitForkCustomActions } from '../saving/useSkitForkCustomActions';

type ForkProps = { forkUserId: string };

/**
 * The last step for the viewer's own copy of a story. If the copy isn't loaded, returns to the
 * first step, which loads it.
 */
export function ForkStep3({ forkUserId }: ForkProps) {
  const isLoaded = useSkitCreateStore((state) => state.skitUserId === forkUserId);
  useFocusEffect(
    useCallback(() => {
      if (!isLoaded) returnToSkitStep2(forkUserId);
    }, [forkUserId, isLoaded]),
  );
  if (!isLoaded) return <View style={creationFormSharedStyles.root} />;
  return <ForkEditor forkUserId={forkUserId} />;
}

function ForkEditor({ forkUserId }: ForkProps) {
  const actions = useSkitForkCustomActions({ forkUserId });
  const busy = actions.saving || actions.resetting;
  return (
    <SkitEditorPage
      title={<ForkTitle />}
      onBackPress={() => returnToSkitStep2(forkUserId)}
      isLocked={actions.resetting}
      footer={
        <CreationFormFooter
          primaryLabel="保存设定"
          onPrimaryPress={actions.handleSaveSettings}
          primaryLoading={busy}
          onDraftPress={actions.handleResetSettings}
          draftLabel="重置"
          draftIcon="refresh-outline"
          draftLoading={actions.resetting}
        />
      }
    >
      <UnsavedLine store={useSkitCreateStore} disabled={busy} />
      <ScenePreviewSection />
      <TitleSection />
      {!UNSUPPORT_FEATURES.CREATION.OUTPUT_SETTINGS && <OutputSettingsSection />}
      <SampleDialogueSection />
    </SkitEditorPage>
  );
}
