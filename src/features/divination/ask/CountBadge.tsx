import { StyleSheet, Text, View } from 'react-native';

/** Shows roughly how many users have asked a question, if there are at least 99. */
export function CountBadge({ count }: { count: number }) {
  const label = describeCount(count);
  if (!label) return null;
  return (
    <View style={styles.badge}>
      <Text style={styles.label}>{`${label} 人已问`}</Text>
    </View>
  );
}

function describeCount(count: number): string | null {
  if (count >= 999) return '999+';
  return count >= 99 ? '99+' : null;
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -9,
    right: 0,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderRadius: 9,
    backgroundColor: '#FA5151',
    pointerEvents: 'none',
  },
  label: { fontSize: 11, lineHeight: 16, color: '#FFFFFF' },
});
