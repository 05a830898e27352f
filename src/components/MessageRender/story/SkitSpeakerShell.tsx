import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { SKIT_COLORS } from './colors';
import {
  SKIT_AVATAR_SHAPE,
  SKIT_BUBBLE_RADIUS,
  SKIT_DIALOGUE_AVATAR_SIZE,
  SKIT_META_PADDING_X,
  SKIT_META_ROW_HEIGHT,
  SKIT_META_SHELL_WIDTH,
} from './layout';
import type { SkitSpeaker } from './resolveSkitSpeaker';

/** Puts a line under its speaker's name plate; the player's own lines stand right, without one. */
export function SkitSpeakerShell({
  speaker: { nickname, avatar_url, isPlayerInput },
  children,
}: {
  speaker: SkitSpeaker;
  children: ReactNode;
}) {
  if (isPlayerInput) return <View style={styles.playerLine}>{children}</View>;
  return (
    <View style={styles.line}>
      <LinearGradient colors={PLATE_COLORS} start={LEFT} end={RIGHT} style={styles.plate}>
        <UserAvatar
          nickname={nickname}
          avatarUrl={avatar_url}
          size={SKIT_DIALOGUE_AVATAR_SIZE}
          shape={SKIT_AVATAR_SHAPE}
        />
        <Text numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
      </LinearGradient>
      {children}
    </View>
  );
}

const PLATE_COLORS = ['rgba(255, 255, 255, 0.9)', 'rgba(255, 255, 255, 0.4)'] as const;
const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };
/** The bubble covers the lower edge of the plate. */
const OVERLAP = 6;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-start' },
  playerLine: { alignSelf: 'flex-end', maxWidth: '88%' },
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    width: SKIT_META_SHELL_WIDTH,
    height: SKIT_META_ROW_HEIGHT + OVERLAP,
    marginBottom: -OVERLAP,
    paddingHorizontal: SKIT_META_PADDING_X,
    paddingBottom: OVERLAP,
    borderRadius: SKIT_BUBBLE_RADIUS,
  },
  name: {
    flexShrink: 1,
    fontSize: 12,
    lineHeight: 16,
    fontWeight: '600',
    color: SKIT_COLORS.metaName,
  },
});
