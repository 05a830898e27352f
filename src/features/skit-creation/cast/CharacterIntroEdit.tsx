import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DraftInputDialog } from '@/features/creation-kit/form/DraftInputDialog';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { DARK_THEME } from '@/ui/theme/theme';
import { createSkitEdit } from '../createSkitEdit';
import { EditableLine } from './EditableLine';

const setIntroduction = createSkitEdit((draft, characterId: string, introduction: string) => {
  const slot = SkitDraftHelper.getProfile(draft).characters.find(({ id }) => id === characterId);
  if (!slot) return draft;
  const userFields = { ...slot.card.userFields, introduction };
  return SkitDraftHelper.updateCharacterCard(draft, characterId, { ...slot.card, userFields });
});

type CharacterIntroEditProps = { characterId: string; introduction: string; nickname: string };

/** Shows and edits the introduction that a cast member has in this story. */
export function CharacterIntroEdit({
  characterId,
  introduction,
  nickname,
}: CharacterIntroEditProps) {
  const [isOpen, setIsOpen] = useState(false);
  const save = (text: string) => {
    setIntroduction(characterId, text);
    setIsOpen(false);
  };
  return (
    <>
      <EditableLine
        accessibilityLabel={`编辑${nickname}简介`}
        onPress={() => setIsOpen(true)}
        style={styles.line}
      >
        <Text numberOfLines={3} style={[styles.text, !introduction && styles.empty]}>
          {introduction || '点击编辑简介'}
        </Text>
      </EditableLine>
      <DraftInputDialog
        visible={isOpen}
        title="编辑简介"
        label="简介"
        placeholder="一句话介绍这个角色"
        multiline
        initialValue={introduction}
        onConfirm={save}
        onDismiss={() => setIsOpen(false)}
      />
    </>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end' },
  text: { fontSize: 12, lineHeight: 16, color: colors.onSurface },
  empty: { color: colors.textSecondaryOnLight },
});
