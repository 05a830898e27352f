import { useAddressedWork } from '@/features/creation/open-editor/useAddressedWork';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { UnsavedLineView } from '@/features/creation-kit/form/UnsavedLine';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { FULL_CAST_TEXT } from '@/shared/creation/skit/slots';
import { EmptyState } from '@/ui/display/EmptyState';
import type { SkitOfMember } from '../cast-member/useCharacterCreateRoute';
import { useSkitLocalCharacterDraft } from '../cast-member/useSkitLocalCharacterDraft';
import { CharacterCreateForm } from '../form/CharacterCreateForm';
import { useCharacterForm } from '../form/useCharacterForm';
import { CharacterEditorPage } from './CharacterEditorPage';

type LocalDraftCharacterCreateProps = {
  characterId: string;
  isNewSlot?: boolean;
  skit: SkitOfMember;
};

/** Edits a cast member of the open story. */
export function LocalDraftCharacterCreate(props: LocalDraftCharacterCreateProps) {
  const openWorkId = useSkitCreateStore((state) => state.skitUserId);
  if (useAddressedWork(openWorkId, props.skit.id)) return <MemberEditor {...props} />;
  return <EditorLoading />;
}

function MemberEditor({
  characterId,
  isNewSlot = false,
  skit: { goBackToSkit },
}: LocalDraftCharacterCreateProps) {
  const member = useSkitLocalCharacterDraft(characterId, { isNewSlot, goBackToSkit });
  const form = useCharacterForm(member);
  const { isBoundCastSlot, busy } = member;
  const saveIntoSkit = () => member.handleTempSaveOnly(form.flushDraft());
  const saveToLibrary = () => void member.handleSaveToLibrary(form.flushDraft());

  return (
    <CharacterEditorPage
      title={isBoundCastSlot ? '编辑角色' : '从临时角色创建'}
      onBackPress={goBackToSkit}
      form={form}
    >
      {member.canEdit ? (
        <>
          <CharacterCreateForm
            form={form}
            draft={member.effectiveDraft}
            draftRevision={member.draftRevision}
            unsavedLine={<UnsavedLineView {...member.unsaved} disabled={busy} />}
            disabled={busy}
          />
          {isBoundCastSlot ? (
            <CreationFormFooter
              primaryLabel="保存"
              onPrimaryPress={saveIntoSkit}
              primaryLoading={busy}
            />
          ) : (
            <CreationFormFooter
              primaryLabel="保存到我的角色库"
              onPrimaryPress={saveToLibrary}
              primaryLoading={busy}
              onDraftPress={saveIntoSkit}
              draftLabel="保存临时角色"
            />
          )}
        </>
      ) : (
        <EmptyState
          icon="account-off-outline"
          text={isNewSlot ? FULL_CAST_TEXT : '参演角色不存在或已移除'}
        />
      )}
    </CharacterEditorPage>
  );
}
