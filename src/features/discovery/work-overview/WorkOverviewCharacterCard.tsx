import { StyleSheet, Text, View } from 'react-native';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { isPlayerSlot } from '@/shared/creation/skit/cast';
import { SKIT_PLAYER_LABEL } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import type { WorkOverviewCharacter } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BottomScrimGradient } from '@/ui/media/BottomScrimGradient';
import { ImageExt } from '@/ui/media/ImageExt';
import { WORK_OVERVIEW_COLORS } from './colors';
import { formatWorkGenderLabel } from './workRules';

type WorkOverviewCharacterCardProps = {
  item: WorkOverviewCharacter;
  onPress: (item: WorkOverviewCharacter) => void;
};

export function WorkOverviewCharacterCard({ item, onPress }: WorkOverviewCharacterCardProps) {
  const { id, nickname } = item;
  const picture = item.portrait_url || item.avatar_url;
  const role = trimText(item.role);
  const playerLabel = isPlayerSlot(item) && SKIT_PLAYER_LABEL;
  const gender = formatWorkGenderLabel(item.gender);
  return (
    <TrackReport
      name="作品介绍角色卡"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      exposeKey={id}
    >
      <PressableExt
        accessibilityLabel={[nickname, playerLabel, role].filter(Boolean).join('，')}
        style={styles.card}
        onPress={() => onPress(item)}
      >
        {picture ? (
          <ImageExt uri={picture} contentFit="cover" style={StyleSheet.absoluteFill} />
        ) : (
          <Icon name="account" size={56} color={WORK_OVERVIEW_COLORS.border} />
        )}
        {playerLabel && <Text style={styles.player}>{playerLabel}</Text>}
        <BottomScrimGradient style={styles.scrim} contentStyle={styles.content}>
          <View style={styles.names}>
            <Text numberOfLines={1} style={styles.name}>
              {nickname}
            </Text>
            {role !== '' && (
              <Text numberOfLines={1} style={styles.role}>
                {role}
              </Text>
            )}
          </View>
          {gender && <Text style={styles.gender}>{gender}</Text>}
        </BottomScrimGradient>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: WORK_OVERVIEW_COLORS.surfaceSolid,
  },
  player: {
    position: 'absolute',
    top: 8,
    right: 8,
    paddingHorizontal: 8,
    borderRadius: 10,
    fontSize: 11,
    lineHeight: 20,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.badgeText,
    backgroundColor: WORK_OVERVIEW_COLORS.badgeBg,
    overflow: 'hidden',
  },
  scrim: { minHeight: '42%' },
  content: { gap: 2, padding: 12 },
  names: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: {
    flexShrink: 0,
    maxWidth: '64%',
    fontSize: 15,
    lineHeight: 21,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.textPrimary,
  },
  role: {
    flexShrink: 1,
    maxWidth: 86,
    paddingHorizontal: 4,
    borderRadius: 4,
    fontSize: 11,
    lineHeight: 18,
    color: WORK_OVERVIEW_COLORS.textPrimary,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
    overflow: 'hidden',
  },
  gender: { fontSize: 12, lineHeight: 16, color: WORK_OVERVIEW_COLORS.textSecondary },
});
