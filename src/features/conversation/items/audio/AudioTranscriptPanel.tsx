import { StyleSheet, Text, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';

export function AudioTranscriptPanel({ text, loading }: { text: string; loading: boolean }) {
  return (
    <View style={styles.panel}>
      {loading ? (
        <ActivityIndicatorExt color="#888888" style={styles.spinner} />
      ) : (
        <Text style={styles.text}>{text}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    marginTop: 8,
    paddingTop: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: 'rgba(0, 0, 0, 0.2)',
  },
  spinner: { alignSelf: 'center' },
  text: { fontSize: 15, lineHeight: 22, color: '#000000' },
});
