import { StyleSheet, Text } from 'react-native';
import { DraftInputDialog } from '@/features/creation-kit/form/DraftInputDialog';
import { DARK_THEME } from '@/ui/theme/theme';
import { EditableLine } from './EditableLine';
import { useCharacterRename } from './useCharacterRename';

type CharacterNameEditProps = {
  characterId: string;
  nickname: string;
  /** Shown if a player has no name. All other members must have a name. */
  emptyLabel?: string;
};

export function CharacterNameEdit({ characterId, nickname, emptyLabel }: CharacterNameEditProps) {
  const rename = useCharacterRename(characterId, nickname);
  const shown = nickname || emptyLabel || '未命名角色';
  return (
    <>
      <EditableLine accessibilityLabel={`编辑角色名，当前${shown}`} onPress={rename.open}>
        <Text numberOfLines={1} style={[styles.name, !nickname && styles.empty]}>
          {shown}
        </Text>
      </EditableLine>
      <DraftInputDialog
        visible={rename.isOpen}
        title="编辑角色名"
        label="角色名"
        placeholder={emptyLabel ? '留空表示使用玩家自己的身份' : '本剧内使用的角色名'}
        allowEmpty={emptyLabel !== undefined}
        initialValue={rename.initialName}
        onConfirm={rename.confirm}
        onDismiss={rename.close}
      />
    </>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600', color: colors.onSurface },
  empty: { color: colors.textSecondaryOnLight },
});
