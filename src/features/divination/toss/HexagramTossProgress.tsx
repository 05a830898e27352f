import { StyleSheet, Text, View } from 'react-native';
import { TOTAL_TOSSES } from '../session/useDivinationStore';
import { useShownSession } from '../steps/useShownSession';
import { YaoBar } from './YaoBar';
import { getYaoInfo } from './yaoInfo';

/** Shows the six lines as they are tossed, the first one at the bottom. */
export function HexagramTossProgress() {
  const tosses = useShownSession()?.coinTossResults;
  return (
    <View style={styles.panel}>
      {Array.from({ length: TOTAL_TOSSES }, (_, row) => TOTAL_TOSSES - row).map((lineNumber) => {
        const toss = tosses?.[lineNumber - 1];
        const { isYin, marker } = toss ? getYaoInfo(toss.yaoValue) : { isYin: false, marker: '·' };
        const color = toss ? '#FFFFFF' : 'rgba(255, 255, 255, 0.3)';
        return (
          <View key={lineNumber} style={styles.row}>
            <Text style={[styles.text, { color }]}>{lineNumber}</Text>
            <View style={styles.track}>
              <YaoBar isYin={isYin} height={6} color={color} />
            </View>
            <Text style={[styles.text, { color }]}>{marker}</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: 'rgba(30, 18, 10, 0.85)',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  track: { width: 72 },
  text: { minWidth: 14, fontSize: 12, lineHeight: 14, textAlign: 'center' },
});
