import { StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS } from './colors';
import {
  SKIT_BUBBLE_PADDING,
  SKIT_BUBBLE_RADIUS,
  SKIT_META_SHELL_WIDTH,
  SKIT_SELF_BUBBLE_PADDING,
  SKIT_SELF_BUBBLE_RADIUS,
} from './layout';

type SkitTextBubbleProps = {
  text: string;
  isPlayerInput: boolean;
  /** A direction that the player gives to the story. */
  isCommand?: boolean;
};

export function SkitTextBubble({ text, isPlayerInput, isCommand = false }: SkitTextBubbleProps) {
  const look = isCommand ? 'command' : isPlayerInput ? 'player' : 'other';
  return (
    <View style={[styles.bubble, bubbleLooks[look]]}>
      <Text style={[styles.text, { color: TEXT_COLORS[look] }]}>{text}</Text>
    </View>
  );
}

const TEXT_COLORS = {
  command: 'rgba(255, 220, 160, 0.96)',
  player: SKIT_COLORS.bubbleSelfText,
  other: SKIT_COLORS.textPrimary,
};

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
