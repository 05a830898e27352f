import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DraftInputDialog } from '@/features/creation-kit/form/DraftInputDialog';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { truncateText } from '@/shared/util/text';
import { DARK_THEME } from '@/ui/theme/theme';
import { createSkitEdit } from '../createSkitEdit';
import { EditableLine } from './EditableLine';

const ROLE_MAX_LEN = 16;

const setRole = createSkitEdit(SkitDraftHelper.updateCharacterRole);

type CharacterRoleEditProps = { characterId: string; role: string; nickname: string };

/** Shows and edits the role that a cast member has in this story. */
export function CharacterRoleEdit({ characterId, role, nickname }: CharacterRoleEditProps) {
  const [isOpen, setIsOpen] = useState(false);
  const shown = role || '角色定位';
  const save = (text: string) => {
    // A generated or imported role can exceed the limit. It can then be shortened, but not extended.
    setRole(characterId, truncateText(text, Math.max(ROLE_MAX_LEN, role.length)));
    setIsOpen(false);
  };
  return (
    <>
      <EditableLine
        accessibilityLabel={`编辑${nickname}定位，当前${shown}`}
        onPress={() => setIsOpen(true)}
      >
        <Text numberOfLines={1} style={[styles.tag, !role && styles.empty]}>
          {shown}
        </Text>
      </EditableLine>
      <DraftInputDialog
        visible={isOpen}
        title="编辑角色定位"
        label="定位"
        placeholder="如：男/女主、前任、上司"
        initialValue={role}
        onConfirm={save}
        onDismiss={() => setIsOpen(false)}
      />
    </>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 8,
    borderRadius: 10,
    fontSize: 12,
    lineHeight: 20,
    color: colors.onSurface,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
    overflow: 'hidden',
  },
  empty: { color: colors.textSecondaryOnLight },
});
