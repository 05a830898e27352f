import { StyleSheet, Text, View } from 'react-native';
import { DISCOVERY_LIST_SORT_LABELS, DiscoveryListSort } from '@/shared/works/lists';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type DiscoverySortRowProps = {
  current: DiscoveryListSort;
  onChange: (sort: DiscoveryListSort) => void;
};

export function DiscoverySortRow({ current, onChange }: DiscoverySortRowProps) {
  return (
    <View style={styles.row}>
      {Object.values(DiscoveryListSort).map((sort) => (
        <TouchableOpacityExt
          key={sort}
          accessibilityState={{ selected: sort === current }}
          onPress={() => {
            if (sort !== current) onChange(sort);
          }}
          style={styles.button}
        >
          <Text style={[styles.label, sort === current && styles.current]}>
            {DISCOVERY_LIST_SORT_LABELS[sort]}
          </Text>
        </TouchableOpacityExt>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 4 },
  button: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  label: { fontSize: 15, color: CURRENT_THEME.colors.textSecondaryOnLight },
  current: { fontWeight: '600', color: CURRENT_THEME.colors.primary },
});
