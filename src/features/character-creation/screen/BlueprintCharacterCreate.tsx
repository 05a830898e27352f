import { useNavigation } from 'expo-router';
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { CreationAutoGenerateActions } from '@/features/creation/one-tap/CreationAutoGenerateActions';
import { useAddressedWork, useWorkAddress } from '@/features/creation/open-editor/useAddressedWork';
import { askToCancelReview } from '@/features/creation/publish/askToCancelReview';
import { EditorFooter } from '@/features/creation/publish/EditorFooter';
import { CreationWorkbenchHeaderActions } from '@/features/creation/versions/CreationWorkbenchHeaderActions';
import { CharacterSaveAsNewHeaderButton } from '@/features/creation/work-menu/CharacterSaveAsNewHeaderButton';
import { CreationPublishMetaBar } from '@/features/creation-kit/form/CreationPublishMetaBar';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useEditorPage } from '@/features/creation-kit/session/useEditorPage';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { CharacterFormKind } from '@/shared/creation/form-schema';
import { CREATION_CHARACTER_SKIT_LIVE_SYNC_HINT } from '@/shared/creation/hints';
import { findSlot } from '@/shared/creation/skit/slots';
import { HintBanner } from '@/ui/chrome/HintBanner';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import type { SkitOfMember } from '../cast-member/useCharacterCreateRoute';
import { CharacterCreateForm } from '../form/CharacterCreateForm';
import { useCharacterForm } from '../form/useCharacterForm';
import type { PublishedCharacter } from '../session/showPublishResult';
import { useCharacterCreateSession } from '../session/useCharacterCreateSession';
import { bindPublishedCharacter } from './bindPublishedCharacter';
import { CharacterEditorPage } from './CharacterEditorPage';

type BlueprintCharacterCreateProps = {
  /** The id of the cast slot that the character fills, if any. */
  characterId?: string;
  /** Set if the page was opened from a story. */
  skit?: SkitOfMember;
};

/** Creates or edits one of the user's own characters. */
export function BlueprintCharacterCreate({
  workId,
  ...props
}: BlueprintCharacterCreateProps & { workId?: string }) {
  const openWorkId = useCharacterCreateStore((state) => state.targetUserId);
  if (useAddressedWork(openWorkId, workId)) return <OpenWork {...props} />;
  return <EditorLoading />;
}

function OpenWork(props: BlueprintCharacterCreateProps) {
  const navigation = useNavigation();
  const workKey = useEditorPage(useCharacterCreateStore, navigation.isFocused);
  if (workKey === null) return <View style={creationFormSharedStyles.root} />;
  return <BlueprintEditor {...props} key={workKey} workKey={workKey} />;
}

function BlueprintEditor({
  characterId,
  skit,
  workKey,
}: BlueprintCharacterCreateProps & { workKey: number }) {
  const [skitKey] = useState(() => {
    const { skitUserId, workKey } = useSkitCreateStore.getState();
    // Null if the story isn't open, for example after a browser reload. The published character
    // then can't be bound to its cast slot.
    return skitUserId === (skit?.id ?? null) ? workKey : null;
  });
  const readBoundId = () =>
    characterId && findSlot(useSkitCreateStore.getState().draft, characterId)?.agent_user_id;
  const [boundId] = useState(readBoundId);
  const returnToSkit = async (published: PublishedCharacter) => {
    // A story keeps its `workKey` when its draft is fetched again. In the meantime, the author may
    // have put another character into the slot.
    const isWanted = () =>
      useSkitCreateStore.getState().workKey === skitKey && readBoundId() === boundId;
    await bindPublishedCharacter(published, { workKey, slotId: characterId, isWanted });
    if (published.isInFront()) skit?.goBackToSkit();
  };
  const session = useCharacterCreateSession({
    onPublished: skit ? returnToSkit : undefined,
  });
  const { saving, publishing, switching, switchDraft, meta, targetUserId, hasLiveVersion } =
    session;
  useWorkAddress(targetUserId);
  const form = useCharacterForm(session);
  const { flushDraft } = form;
  const busy = session.isLocked;
  const isInReview = meta?.pending_review_version_status === PendingReviewVersionStatus.Pending;
  const publishLabel = hasLiveVersion ? '编辑并发布' : '创建角色';

  return (
    <CharacterEditorPage
      title={session.headerTitle}
      onBackPress={skit?.goBackToSkit}
      headerRight={
        <>
          {targetUserId && (
            <CharacterSaveAsNewHeaderButton
              getDraft={flushDraft}
              onMoved={() => useCharacterCreateStore.getState().revertToSaved()}
              disabled={busy}
            />
          )}
          <CreationWorkbenchHeaderActions
            mode={AgentMode.Character}
            targetUserId={targetUserId}
            disabled={busy}
            replace_on_open_new
            switchDraft={switchDraft}
            onDeleted={skit?.goBackToSkit ?? (() => routerBackOrReplace())}
          />
        </>
      }
      form={form}
    >
      {hasLiveVersion && <HintBanner message={CREATION_CHARACTER_SKIT_LIVE_SYNC_HINT} />}
      <StoredCharacterForm
        form={form}
        draftRevision={session.draftRevision}
        unsavedLine={<UnsavedLine store={useCharacterCreateStore} disabled={busy} />}
        entryContext={skit ? CharacterFormKind.SkitCast : CharacterFormKind.Default}
        disabled={session.isFormLocked}
        release={{ isPublic: session.isPublic, onToggle: session.handleTogglePublic }}
        nicknameTitleTrailing={
          <CreationAutoGenerateActions mode={AgentMode.Character} disabled={busy} />
        }
      />
      <EditorFooter
        switching={switching}
        primaryLabel={isInReview ? '审核中，点击取消' : publishLabel}
        onPrimaryPress={() => {
          flushDraft();
          if (isInReview) askToCancelReview(switchDraft, meta);
          else void session.handlePublish();
        }}
        primaryLoading={publishing}
        primaryDisabled={saving}
        onDraftPress={
          skit
            ? undefined
            : () => {
                flushDraft();
                void session.handleSaveDraft();
              }
        }
        draftLoading={saving}
        hasUnsavedChanges={session.hasDraftUnsavedChanges}
        belowActions={<CreationPublishMetaBar meta={meta} />}
      />
    </CharacterEditorPage>
  );
}

/** Re-renders whenever the draft changes, so that the page around it doesn't have to. */
function StoredCharacterForm(props: Omit<ComponentProps<typeof CharacterCreateForm>, 'draft'>) {
  const draft = useCharacterCreateStore((state) => state.draft);
  return <CharacterCreateForm {...props} draft={draft} />;
}
