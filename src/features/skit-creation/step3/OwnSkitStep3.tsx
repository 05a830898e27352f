import { askToCancelReview } from '@/features/creation/publish/askToCancelReview';
import { EditorFooter } from '@/features/creation/publish/EditorFooter';
import { CreationPublishMetaBar } from '@/features/creation-kit/form/CreationPublishMetaBar';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useHasUnsavedChanges } from '@/features/creation-kit/stores/useHasUnsavedChanges';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { BgmSection } from '../presentation/BgmSection';
import { CreatorNoteSection } from '../presentation/CreatorNoteSection';
import { OutputSettingsSection } from '../presentation/OutputSettingsSection';
import { PublicReleaseSection } from '../presentation/PublicReleaseSection';
import { SampleDialogueSection } from '../presentation/SampleDialogueSection';
import { ScenePreviewSection } from '../presentation/ScenePreviewSection';
import { SynopsisSection } from '../presentation/SynopsisSection';
import { TitleSection } from '../presentation/TitleSection';
import { SkitEditorPage } from '../saving/SkitEditorPage';
import { SkitWorkActions } from '../saving/SkitWorkActions';
import { returnToSkitStep2 } from '../saving/skitEditorPages';
import { useSkitWork } from '../saving/useSkitWork';
import { useSkitCreatePublish } from './useSkitCreatePublish';

export function OwnSkitStep3() {
  const work = useSkitWork();
  const publish = useSkitCreatePublish();
  const hasUnsavedChanges = useHasUnsavedChanges(useSkitCreateStore);
  const isInReview =
    work.meta?.pending_review_version_status === PendingReviewVersionStatus.Pending;

  return (
    <SkitEditorPage
      title="高级创作"
      onBackPress={() => returnToSkitStep2()}
      headerRight={<SkitWorkActions work={work} />}
      isLocked={work.isFormLocked}
      footer={
        <EditorFooter
          switching={work.switching}
          primaryLabel={isInReview ? '审核中，点击取消' : '发布剧本'}
          onPrimaryPress={
            isInReview ? () => askToCancelReview(work.switchDraft, work.meta) : publish
          }
          primaryLoading={work.publishing}
          primaryLoadingLabel="正在发布剧本…"
          primaryDisabled={work.saving}
          onDraftPress={work.handleSaveDraft}
          draftLoading={work.saving}
          hasUnsavedChanges={hasUnsavedChanges}
          belowActions={<CreationPublishMetaBar meta={work.meta} />}
        />
      }
    >
      <UnsavedLine store={useSkitCreateStore} disabled={work.isLocked} />
      <ScenePreviewSection />
      <TitleSection />
      <SynopsisSection />
      {!UNSUPPORT_FEATURES.CREATION.BGM && <BgmSection />}
      <CreatorNoteSection />
      {!UNSUPPORT_FEATURES.CREATION.OUTPUT_SETTINGS && <OutputSettingsSection />}
      <SampleDialogueSection />
      <PublicReleaseSection />
    </SkitEditorPage>
  );
}
