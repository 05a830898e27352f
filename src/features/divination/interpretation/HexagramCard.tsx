import { StyleSheet, Text, View } from 'react-native';
import type { HexagramInfo, HexagramResult } from '@/shared/divination/hexagrams';
import { useTheme } from '@/ui/theme/useTheme';
import { YaoLine } from '../toss/YaoLine';

/** Shows the tossed hexagram and, if any line changes, the hexagram that results. */
export function HexagramCard({ hexagramResult }: { hexagramResult: HexagramResult }) {
  const { colors } = useTheme();
  const { primaryHexagram, changingHexagram } = hexagramResult;
  return (
    <View style={[styles.pair, changingHexagram && styles.apart]}>
      <Hexagram title="本卦" hexagram={primaryHexagram} />
      {changingHexagram && (
        <>
          <Text style={[styles.arrow, { color: colors.textTertiaryOnLight }]}>→</Text>
          <Hexagram title="变卦" hexagram={changingHexagram} />
        </>
      )}
    </View>
  );
}

function Hexagram({ title, hexagram }: { title: string; hexagram: HexagramInfo }) {
  const { colors } = useTheme();
  const lines = hexagram.yaoValues.map((yaoValue, index) => ({ yaoValue, lineNumber: index + 1 }));
  return (
    <View style={styles.column}>
      <Text style={[styles.title, { color: colors.textSecondaryOnLight }]}>{title}</Text>
      {lines.reverse().map(({ yaoValue, lineNumber }) => (
        <YaoLine key={lineNumber} yaoValue={yaoValue} size="small" lineNumber={lineNumber} />
      ))}
      <Text style={[styles.name, { color: colors.onSurface }]}>{hexagram.chineseName}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  apart: { justifyContent: 'space-between' },
  column: { alignItems: 'center', gap: 4 },
  title: { fontSize: 13, lineHeight: 18 },
  arrow: { fontSize: 20, lineHeight: 28 },
  name: { marginTop: 4, fontSize: 16, lineHeight: 24, fontWeight: '600' },
});
