import { StyleSheet, Text } from 'react-native';
import { SKIT_COLORS } from './colors';
import { parseNarrativeDialogueParts } from './parseNarrativeDialogueParts';

export function SkitNarrativeRow({ text }: { text: string }) {
  return (
    <Text style={styles.text}>
      {parseNarrativeDialogueParts(text).map(({ type, value }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts are the text in its order
        <Text key={index} style={type === 'dialogue' && styles.dialogue}>
          {value}
        </Text>
      ))}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 22, color: SKIT_COLORS.textPrimary },
  dialogue: { fontWeight: '700', backgroundColor: 'rgba(15, 18, 24, 0.52)' },
});
