import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import type { TypewriterPlayback } from '../types';
import { TypewriterText } from '../typewriter/TypewriterText';
import { parseBubbleTextParts } from './parseBubbleTextParts';

type BubbleTextProps = { value: string; playback?: TypewriterPlayback };

/** A chat text, with its stage directions in a different colour. */
export const BubbleText = memo(function BubbleText({ value, playback }: BubbleTextProps) {
  return (
    <TypewriterText text={value} playback={playback}>
      {(visibleText) => (
        <Text style={styles.text}>
          {parseBubbleTextParts(visibleText).map((part, index) => (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts have no ids
              key={index}
              style={part.type === 'stageDirection' && styles.stageDirection}
            >
              {part.value}
            </Text>
          ))}
        </Text>
      )}
    </TypewriterText>
  );
});

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 22, color: '#000000' },
  stageDirection: { color: CURRENT_THEME.colors.chatStageDirectionText },
});
