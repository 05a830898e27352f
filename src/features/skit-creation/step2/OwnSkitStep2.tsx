import { EditorFooter } from '@/features/creation/publish/EditorFooter';
import { useRejectedVersionRestorePrompt } from '@/features/creation/publish/useRejectedVersionRestorePrompt';
import { CreationPublishMetaBar } from '@/features/creation-kit/form/CreationPublishMetaBar';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useHasUnsavedChanges } from '@/features/creation-kit/stores/useHasUnsavedChanges';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { CharactersSection } from '../cast/CharactersSection';
import { ChaptersSection } from '../chapters/ChaptersSection';
import { SkitEditorPage } from '../saving/SkitEditorPage';
import { SkitWorkActions } from '../saving/SkitWorkActions';
import { useSkitWork } from '../saving/useSkitWork';
import { ContentScaleSection } from '../setting/ContentScaleSection';
import { DescriptionSection } from '../setting/DescriptionSection';
import { IntroVideoSection } from '../setting/IntroVideoSection';
import { NarratorVoiceSection } from '../setting/NarratorVoiceSection';
import { PrologueSection } from '../setting/PrologueSection';
import { goToStep3 } from './goToStep3';

export function OwnSkitStep2() {
  const work = useSkitWork();
  const hasUnsavedChanges = useHasUnsavedChanges(useSkitCreateStore);
  useRejectedVersionRestorePrompt({
    targetUserId: work.skitUserId,
    meta: work.meta,
    hasUnsavedChanges,
    switchDraft: work.switchDraft,
  });

  return (
    <SkitEditorPage
      title="高级创作"
      headerRight={<SkitWorkActions work={work} />}
      isLocked={work.isFormLocked}
      footer={
        <EditorFooter
          switching={work.switching}
          primaryLabel="下一步"
          onPrimaryPress={() => goToStep3()}
          onDraftPress={work.handleSaveDraft}
          draftLoading={work.saving}
          hasUnsavedChanges={hasUnsavedChanges}
          belowActions={<CreationPublishMetaBar meta={work.meta} />}
        />
      }
    >
      <UnsavedLine store={useSkitCreateStore} disabled={work.isLocked} />
      <ContentScaleSection generateDisabled={work.saving} />
      <CharactersSection />
      <DescriptionSection />
      <PrologueSection />
      {!UNSUPPORT_FEATURES.CREATION.INTRO_VIDEO && <IntroVideoSection />}
      <NarratorVoiceSection />
      <ChaptersSection />
    </SkitEditorPage>
  );
}
