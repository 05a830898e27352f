import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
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
import { SkitSpeechButton } from './SkitSpeechButton';
import type { SkitContentSpeech } from './skitSpeech';

type SkitSpeakerShellProps = {
  speaker: SkitSpeaker;
  speech?: SkitContentSpeech;
  onSpeakerPress?: () => void;
  /** Whether the content is media. Only a text bubble is joined to the name plate. */
  isMedia?: boolean;
  children: ReactNode;
};

/**
 * Shows content below its speaker's name. The player's own content is on the right, without a name.
 */
export function SkitSpeakerShell({
  speaker: { nickname, avatar_url, isPlayerInput },
  speech,
  onSpeakerPress,
  isMedia = false,
  children,
}: SkitSpeakerShellProps) {
  const name = (
    <Text numberOfLines={1} style={styles.name}>
      {nickname}
    </Text>
  );
  return (
    <View style={isPlayerInput ? styles.playerLine : styles.line}>
      {(!isPlayerInput || speech) && (
        <LinearGradient
          colors={isPlayerInput ? PLAYER_PLATE_COLORS : PLATE_COLORS}
          start={LEFT}
          end={RIGHT}
          style={[
            styles.plate,
            !isPlayerInput && !isMedia && styles.joinedPlate,
            isPlayerInput && styles.playerPlate,
          ]}
        >
          {!isPlayerInput && (
            <>
              <UserAvatar
                nickname={nickname}
                avatarUrl={avatar_url}
                size={SKIT_DIALOGUE_AVATAR_SIZE}
                shape={SKIT_AVATAR_SHAPE}
                onPress={onSpeakerPress}
              />
              {onSpeakerPress ? (
                <TouchableOpacityExt
                  style={styles.nameButton}
                  hitSlop={ABOVE_PLATE}
                  accessibilityLabel={`查看${nickname}资料`}
                  onPress={onSpeakerPress}
                >
                  {name}
                </TouchableOpacityExt>
              ) : (
                name
              )}
            </>
          )}
          {speech && <SkitSpeechButton speech={speech} nickname={nickname} />}
        </LinearGradient>
      )}
      {children}
    </View>
  );
}

const PLATE_COLORS = ['rgba(255, 255, 255, 0.84)', 'rgba(255, 255, 255, 0.66)'] as const;
const PLAYER_PLATE_COLORS = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.72)'] as const;
/** Extends the touch area upwards only, because the bubble below receives its own touches. */
const ABOVE_PLATE = { top: 44 - SKIT_META_ROW_HEIGHT };
const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };
const SQUARE_BOTTOM = { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 };

const styles = StyleSheet.create({
  line: { alignItems: 'flex-start' },
  playerLine: { alignSelf: 'flex-end', alignItems: 'flex-end', maxWidth: '88%' },
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    width: SKIT_META_SHELL_WIDTH,
    height: SKIT_META_ROW_HEIGHT,
    paddingHorizontal: SKIT_META_PADDING_X,
    borderRadius: SKIT_BUBBLE_RADIUS,
  },
  // Square bottom corners join the plate to the bubble below.
  joinedPlate: {
    marginBottom: 0,
    ...SQUARE_BOTTOM,
  },
  playerPlate: { flexDirection: 'row-reverse', ...SQUARE_BOTTOM },
  nameButton: { flexShrink: 1, alignSelf: 'stretch', justifyContent: 'center', minWidth: 44 },
  name: {
    flexShrink: 1,
    fontSize: 12,
    lineHeight: 16,
    fontWeight: '600',
    color: SKIT_COLORS.metaName,
  },
});
