import { StyleSheet, Text, View } from 'react-native';
import { ColorTone } from '@/shared/color-tone';
import { ChatTranslation } from '../translation/ChatTranslation';
import type { TranslationDisplay, TypewriterPlayback } from '../types';
import { TypewriterText } from '../typewriter/TypewriterText';
import { SKIT_COLORS, SKIT_TEXT_SHADOW } from './colors';
import {
  SKIT_BUBBLE_PADDING,
  SKIT_BUBBLE_RADIUS,
  SKIT_META_SHELL_WIDTH,
  SKIT_SELF_BUBBLE_PADDING,
  SKIT_SELF_BUBBLE_RADIUS,
} from './layout';

type SkitTextBubbleProps = {
  text: string;
  /** A command is a direction that the player gives to the story. */
  look: 'command' | 'player' | 'other';
  playback?: TypewriterPlayback;
  translation?: TranslationDisplay;
};

export function SkitTextBubble({ text, look, playback, translation }: SkitTextBubbleProps) {
  const tone = look === 'player' ? ColorTone.Light : ColorTone.Dark;
  return (
    <View style={[styles.bubble, bubbleLooks[look]]}>
      <TypewriterText text={text} playback={playback}>
        {(visibleText) => <Text style={[styles.text, textLooks[look]]}>{visibleText}</Text>}
      </TypewriterText>
      <ChatTranslation tone={tone} {...translation} />
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '100%' },
  text: { fontSize: 14, lineHeight: 20, fontWeight: '500' },
});

const bubbleLooks = StyleSheet.create({
  command: {
    alignSelf: 'flex-end',
    borderWidth: 1,
    borderColor: SKIT_COLORS.directionModeBorder,
    backgroundColor: SKIT_COLORS.directionModeBg,
    ...SKIT_SELF_BUBBLE_RADIUS,
    ...SKIT_SELF_BUBBLE_PADDING,
  },
  player: {
    minWidth: SKIT_META_SHELL_WIDTH,
    backgroundColor: SKIT_COLORS.bubbleSelfBg,
    ...SKIT_SELF_BUBBLE_RADIUS,
    ...SKIT_SELF_BUBBLE_PADDING,
  },
  other: {
    minWidth: SKIT_META_SHELL_WIDTH,
    backgroundColor: SKIT_COLORS.bubbleBg,
    borderRadius: SKIT_BUBBLE_RADIUS,
    ...SKIT_BUBBLE_PADDING,
  },
});

const textLooks = StyleSheet.create({
  // The story's image shows through this bubble, so the text needs a shadow.
  command: { color: 'rgba(255, 220, 160, 0.96)', ...SKIT_TEXT_SHADOW },
  player: { color: SKIT_COLORS.bubbleSelfText },
  other: { color: SKIT_COLORS.textPrimary },
});
