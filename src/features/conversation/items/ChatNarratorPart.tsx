import { StyleSheet, Text, View } from 'react-native';
import type { TypewriterPlayback } from '../types';
import { TypewriterText } from '../typewriter/TypewriterText';

type ChatNarratorPartProps = { text: string; playback?: TypewriterPlayback };

export function ChatNarratorPart({ text, playback }: ChatNarratorPartProps) {
  return (
    <View style={styles.note}>
      <TypewriterText text={text} playback={playback}>
        {(visibleText) => <Text style={styles.text}>{visibleText}</Text>}
      </TypewriterText>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderLeftWidth: 3,
    borderLeftColor: '#C4C4C8',
    borderTopRightRadius: 6,
    borderBottomRightRadius: 6,
    backgroundColor: 'rgba(0, 0, 0, 0.04)',
  },
  text: { fontSize: 13, lineHeight: 20, color: '#666666' },
});
