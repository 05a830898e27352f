import { StyleSheet, Text } from 'react-native';
import { WORK_OVERVIEW_COLORS } from './colors';

/** Stands for the content that a panel lacks. */
export function PanelNote({ text }: { text: string }) {
  return <Text style={styles.note}>{text}</Text>;
}

const styles = StyleSheet.create({
  note: {
    paddingVertical: 56,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: WORK_OVERVIEW_COLORS.textFaint,
  },
});
