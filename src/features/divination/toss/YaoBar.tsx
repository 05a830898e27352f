import { StyleSheet, View } from 'react-native';

type YaoBarProps = { isYin: boolean; height: number; color: string };

/** The full-width bar of a hexagram line. A yin line has a gap in the middle. */
export function YaoBar({ isYin, height, color }: YaoBarProps) {
  const piece = { height, backgroundColor: color };
  return (
    <View style={styles.bar}>
      <View style={[styles.piece, piece, { width: isYin ? '45%' : '100%' }]} />
      {isYin && <View style={[styles.piece, piece, { width: '45%' }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', width: '100%' },
  piece: { borderRadius: 2 },
});
