import { StyleSheet, Text, View } from 'react-native';
import { useForkCustomEditor } from '@/features/creation/fork-settings/useForkCustomEditor';
import { CharacterSaveAsNewHeaderButton } from '@/features/creation/work-menu/CharacterSaveAsNewHeaderButton';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { UnsavedLine } from '@/features/creation-kit/form/UnsavedLine';
import { useForkStore, withoutFriendship } from '@/features/creation-kit/stores/useForkStore';
import { useIsRestored } from '@/platform/storage/keepForUser';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { useTheme } from '@/ui/theme/useTheme';
import { CharacterCreateForm } from '../form/CharacterCreateForm';
import { useCharacterForm } from '../form/useCharacterForm';
import { CharacterEditorPage } from './CharacterEditorPage';

type ForkProps = { forkUserId: string };

/** Edits the user's copy of a character. */
export function ForkSettingsCharacterCreate({ forkUserId }: ForkProps) {
  return useIsRestored() ? <ForkEditor forkUserId={forkUserId} /> : <EditorLoading />;
}

function ForkEditor({ forkUserId }: ForkProps) {
  const editor = useForkCustomEditor({ forkUserId, onClose: () => routerBackOrReplace() });
  const form = useCharacterForm(editor);
  const { loading, hasFailed, saving, resetting } = editor;
  const busy = saving || resetting;
  const isReady = !loading && !hasFailed;

  return (
    <CharacterEditorPage
      title={editor.nickname || '修改设定'}
      headerSideWidth={84}
      headerRight={
        isReady && (
          <CharacterSaveAsNewHeaderButton
            // Once the new character is published, other users can read its settings.
            getDraft={() => withoutFriendship(form.flushDraft())}
            onMoved={() => useForkStore.getState().revertToSaved()}
            disabled={busy}
          />
        )
      }
      form={form}
    >
      {loading && <Loading />}
      {hasFailed && <LoadFailure text="设定加载失败" error={editor.error} onRetry={editor.retry} />}
      {isReady && (
        <>
          <CharacterCreateForm
            form={form}
            draft={editor.effectiveDraft}
            draftRevision={editor.draftRevision}
            unsavedLine={<UnsavedLine store={useForkStore} disabled={busy} />}
            isFork
            disabled={resetting}
          />
          <CreationFormFooter
            primaryLabel="保存设定"
            onPrimaryPress={() => {
              form.flushDraft();
              void editor.handleSaveSettings();
            }}
            primaryLoading={busy}
            onDraftPress={editor.handleResetSettings}
            draftLabel="重置"
            draftIcon="refresh-outline"
            draftLoading={resetting}
          />
        </>
      )}
    </CharacterEditorPage>
  );
}

function Loading() {
  const { colors } = useTheme();
  if (!useIsLate()) return null;
  return (
    <View style={styles.center}>
      <ActivityIndicatorExt size="large" />
      <Text style={[styles.loadingText, { color: colors.textSecondaryOnLight }]}>加载中…</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  loadingText: { fontSize: 15, lineHeight: 22 },
});
