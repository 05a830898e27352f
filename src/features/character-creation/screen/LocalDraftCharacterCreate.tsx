import { StyleSheet, View } from 'react-native';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { FULL_CAST_TEXT } from '@/shared/creation/skit/slots';
import { EmptyState } from '@/ui/display/EmptyState';
import { useSkitLocalCharacterDraft } from '../cast-member/useSkitLocalCharacterDraft';
import { CharacterCreateForm } from '../form/CharacterCreateForm';
import { useCharacterForm } from '../form/useCharacterForm';
import { CharacterEditorPage } from './CharacterEditorPage';

type LocalDraftCharacterCreateProps = { characterId: string; isNewSlot?: boolean };

/** Edits a member of the cast of the story that is being written. */
export function LocalDraftCharacterCreate({
  characterId,
  isNewSlot = false,
}: LocalDraftCharacterCreateProps) {
  const member = useSkitLocalCharacterDraft(characterId, { isNewSlot });
  const form = useCharacterForm(member);
  const { isBoundCastSlot, busy } = member;
  const saveIntoSkit = () => member.handleTempSaveOnly(form.flushDraft());
  const saveToLibrary = () => void member.handleSaveToLibrary(form.flushDraft());

  return (
    <CharacterEditorPage title={isBoundCastSlot ? '编辑角色' : '从临时角色创建'} form={form}>
      {member.canEdit ? (
        <>
          <CharacterCreateForm
            form={form}
            draft={member.effectiveDraft}
            draftRevision={0}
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
        <View style={styles.center}>
          <EmptyState
            icon="account-off-outline"
            text={isNewSlot ? FULL_CAST_TEXT : '参演角色不存在或已移除'}
          />
        </View>
      )}
    </CharacterEditorPage>
  );
}

const styles = StyleSheet.create({ center: { flex: 1, justifyContent: 'center' } });
