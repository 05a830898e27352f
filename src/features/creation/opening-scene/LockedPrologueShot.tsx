import { StyleSheet, Text } from 'react-native';
import {
  CONTENT_ITEM_TYPE_META,
  type ContentItem,
  ContentItemType,
} from '@/shared/chat/message-content';
import { useTheme } from '@/ui/theme/useTheme';
import { ShotCard } from './ShotCard';

type LockedPrologueShotProps = {
  item: ContentItem;
  index: number;
  disabled: boolean;
  onRemove: (index: number) => void;
};

/** Shows an item of an opening whose type can't be edited here. The item is saved unchanged. */
export function LockedPrologueShot({ item, ...card }: LockedPrologueShotProps) {
  const { colors } = useTheme();
  const { label } = CONTENT_ITEM_TYPE_META[item.type] ?? { label: '其他内容' };
  const note =
    item.type === ContentItemType.UserCommand ? item.value : '该内容无法在此编辑，将原样保留';
  return (
    <ShotCard
      {...card}
      chips={<Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>{label}</Text>}
    >
      <Text style={[styles.note, { color: colors.textMuted }]}>{note}</Text>
    </ShotCard>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 13, lineHeight: 18 },
  note: { fontSize: 15, lineHeight: 22 },
});
