import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { YaoValue } from '@/shared/divination/vocabulary';
import { YaoBar } from './YaoBar';
import { getYaoInfo } from './yaoInfo';

const SIZES = {
  small: { width: 100, height: 8, fontSize: 10 },
  medium: { width: 160, height: 8, fontSize: 20 },
  large: { width: 240, height: 30, fontSize: 34 },
};
const COLOR = '#000';

type YaoLineProps = {
  yaoValue: YaoValue;
  size?: keyof typeof SIZES;
  lineNumber?: number;
  style?: StyleProp<ViewStyle>;
};

/** A hexagram line with its change marker and, if given, its number. */
export function YaoLine({ yaoValue, size = 'medium', lineNumber, style }: YaoLineProps) {
  const { isYin, marker, name } = getYaoInfo(yaoValue);
  const { width, height, fontSize } = SIZES[size];
  const text = [styles.text, { fontSize, lineHeight: fontSize * 1.4 }];
  return (
    <View
      accessible
      accessibilityLabel={lineNumber ? `第${lineNumber}爻，${name}` : name}
      style={[styles.row, style]}
    >
      {/* Without a number, the hidden marker keeps the bar centred. */}
      <Text style={[text, !lineNumber && styles.hidden]}>{lineNumber || marker}</Text>
      <View style={{ width }}>
        <YaoBar isYin={isYin} height={height} color={COLOR} />
      </View>
      <Text style={[text, styles.marker]}>{marker}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  text: { minWidth: 14, textAlign: 'center', color: COLOR },
  marker: { fontWeight: 'bold' },
  hidden: { opacity: 0 },
});
