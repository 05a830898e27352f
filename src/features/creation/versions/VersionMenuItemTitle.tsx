import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CreationVersionBadge } from '@/features/creation-kit/form/CreationVersionBadge';
import type { CreationVersionItem } from '@/shared/creation/blueprint';
import { formatVersionTitle, getVersionMarks } from '@/shared/creation/versions';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const VersionMenuItemTitle = memo(function VersionMenuItemTitle({
  item,
}: {
  item: CreationVersionItem;
}) {
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.title}>
        {formatVersionTitle(item)}
      </Text>
      {getVersionMarks(item).map((mark) => (
        <CreationVersionBadge key={mark} variant={mark} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: 256 },
  title: {
    flexShrink: 1,
    fontSize: 15,
    lineHeight: 22,
    fontVariant: ['tabular-nums'],
    color: CURRENT_THEME.colors.onSurface,
  },
});
