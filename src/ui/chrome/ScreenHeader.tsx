import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HeaderBackButton } from './HeaderBackButton';

type ScreenHeaderProps = { title: ReactNode; onBackPress?: () => void; right?: ReactNode };

export function ScreenHeader({ title, onBackPress, right }: ScreenHeaderProps) {
  return (
    <View style={styles.header}>
      <View style={styles.left}>
        <HeaderBackButton onPress={onBackPress} />
      </View>
      <View style={styles.centre}>
        {typeof title === 'string' ? (
          <Text style={styles.title} numberOfLines={1}>
            {title}
          </Text>
        ) : (
          title
        )}
      </View>
      <View style={styles.right}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: 4,
    backgroundColor: '#EDEDED',
  },
  left: { minWidth: 60, alignItems: 'flex-start' },
  centre: { flex: 1, alignItems: 'center' },
  right: { minWidth: 60, alignItems: 'flex-end' },
  title: { fontSize: 18, fontWeight: '600', textAlign: 'center', color: '#000000' },
});
