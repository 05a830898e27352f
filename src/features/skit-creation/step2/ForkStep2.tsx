import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { CharactersSection } from '../cast/CharactersSection';
import { ChaptersSection } from '../chapters/ChaptersSection';
import { ForkTitle } from '../saving/ForkTitle';
import { SkitEditorPage } from '../saving/SkitEditorPage';
import { useSkitForkCustomActions } from '../saving/useSkitForkCustomActions';
import { ContentScaleSection } from '../setting/ContentScaleSection';
import { DescriptionSection } from '../setting/DescriptionSection';
import { IntroVideoSection } from '../setting/IntroVideoSection';
import { NarratorVoiceSection } from '../setting/NarratorVoiceSection';
import { goToStep3 } from './goToStep3';
import { useForkInStore } from './useForkInStore';

type ForkProps = { forkUserId: string };

/** The first step for the viewer's own copy of a story. */
export function ForkStep2({ forkUserId }: ForkProps) {
  return useForkInStore(forkUserId) ? <ForkEditor forkUserId={forkUserId} /> : <EditorLoading />;
}

function ForkEditor({ forkUserId }: ForkProps) {
  const { saving, resetting, handleResetSettings } = useSkitForkCustomActions({ forkUserId });
  return (
    <SkitEditorPage
      title={<ForkTitle />}
      isLocked={resetting}
      footer={
        <CreationFormFooter
          primaryLabel="下一步"
          onPrimaryPress={() => goToStep3(forkUserId)}
          primaryLoading={resetting}
          onDraftPress={handleResetSettings}
          draftLabel="重置"
          draftIcon="refresh-outline"
          draftLoading={resetting}
        />
      }
    >
      <UnsavedLine store={useSkitCreateStore} disabled={saving || resetting} />
      <ContentScaleSection hideScale generateDisabled={saving || resetting} />
      <CharactersSection />
      <DescriptionSection />
      {!UNSUPPORT_FEATURES.CREATION.INTRO_VIDEO && <IntroVideoSection />}
      <NarratorVoiceSection />
      <ChaptersSection />
    </SkitEditorPage>
  );
}
