import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { trimText } from '@/shared/util/text';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { BusinessBadge } from '@/ui/display/BusinessBadge';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useTheme } from '@/ui/theme/useTheme';
import type { LlmPickItem, LlmPickListParams } from './types';

type LlmPickListContentProps = Pick<
  PageSheetContentProps<LlmPickListParams, string>,
  'params' | 'resolve'
>;

export function LlmPickListContent({
  params: { items, selectedId },
  resolve,
}: LlmPickListContentProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollViewExt contentContainerStyle={[styles.list, { paddingBottom: 16 + bottom }]}>
      {items.map((item) => (
        <PickRow
          key={item.id}
          item={item}
          isSelected={item.id === selectedId}
          onPress={() => resolve(item.id)}
        />
      ))}
    </ScrollViewExt>
  );
}

type PickRowProps = { item: LlmPickItem; isSelected: boolean; onPress: () => void };

function PickRow({ item, isSelected, onPress }: PickRowProps) {
  const { colors } = useTheme();
  const { title, badges = [], labels = [] } = item;
  const description = trimText(item.description);
  const infoText = trimText(item.infoText);
  const secondary = { color: colors.textSecondaryOnLight };
  return (
    <PressableExt
      accessibilityRole="radio"
      accessibilityLabel={title}
      accessibilityState={{ selected: isSelected, checked: isSelected }}
      onPress={onPress}
      style={[
        styles.row,
        { backgroundColor: colors.surfaceElevated },
        isSelected && { borderColor: colors.primary },
      ]}
    >
      <View style={styles.head}>
        <View style={styles.name}>
          <Text numberOfLines={1} style={[styles.title, { color: colors.onSurface }]}>
            {title}
          </Text>
          {infoText !== '' && (
            <ClickableInfoTooltip
              text={infoText}
              accessibilityLabel={`${title}说明`}
              placement="top"
              iconSize={16}
            />
          )}
        </View>
        {badges.map((badge) => (
          <BusinessBadge key={badge.label} {...badge} />
        ))}
      </View>
      {description !== '' && (
        <Text numberOfLines={2} style={[styles.description, secondary]}>
          {description}
        </Text>
      )}
      {labels.length > 0 && (
        <View style={styles.labels}>
          {labels.map((label) => (
            <Text key={label} style={[styles.label, secondary]}>{`#${label}`}</Text>
          ))}
        </View>
      )}
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16, paddingTop: 12 },
  row: {
    gap: 4,
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 12,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, fontSize: 15, lineHeight: 22, fontWeight: '600' },
  description: { fontSize: 13, lineHeight: 20 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  label: { fontSize: 12, lineHeight: 18 },
});
