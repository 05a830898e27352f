import { StyleSheet, Text, View } from 'react-native';
import type { TypewriterPlayback } from '../types';
import { TypewriterText } from '../typewriter/TypewriterText';
import { SKIT_COLORS, SKIT_TEXT_SHADOW } from './colors';
import { parseNarrativeDialogueParts } from './parseNarrativeDialogueParts';
import { SkitSpeechButton } from './SkitSpeechButton';
import type { SkitContentSpeech } from './skitSpeech';

type SkitNarrativeRowProps = {
  text: string;
  playback?: TypewriterPlayback;
  speech?: SkitContentSpeech;
};

export function SkitNarrativeRow({ text, playback, speech }: SkitNarrativeRowProps) {
  return (
    <View style={styles.row}>
      <TypewriterText text={text} playback={playback}>
        {(visibleText) => (
          <Text style={styles.text}>
            {parseNarrativeDialogueParts(visibleText).map(({ type, value }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts have no ids and a fixed order
              <Text key={index} style={type === 'dialogue' && styles.dialogue}>
                {value}
              </Text>
            ))}
          </Text>
        )}
      </TypewriterText>
      {speech && <SkitSpeechButton speech={speech} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  text: {
    flex: 1,
    minWidth: 0, // otherwise a long URL makes the text wider than the page in browsers
    fontSize: 14,
    lineHeight: 22,
    color: SKIT_COLORS.textPrimary,
    ...SKIT_TEXT_SHADOW,
  },
  dialogue: { fontWeight: '700', backgroundColor: 'rgba(15, 18, 24, 0.52)' },
});
