import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { CREATION_PUBLIC_RELEASE_HINT, CREATION_PUBLIC_RELEASE_TIP } from '@/shared/creation/hints';
import { PressableExt } from '@/ui/controls/PressableExt';
import { SwitchExt } from '@/ui/controls/SwitchExt';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';

type CreationPublicReleaseSwitchProps = {
  isPublic: boolean;
  onToggle: (isPublic: boolean) => void;
  disabled?: boolean;
  showTip?: boolean;
  trackName?: string;
  /** The link to the community rules is only shown with this handler. */
  onCommunityRulesPress?: () => void;
};

export const CreationPublicReleaseSwitch = memo(function CreationPublicReleaseSwitch({
  isPublic,
  onToggle,
  disabled = false,
  showTip = false,
  trackName,
  onCommunityRulesPress,
}: CreationPublicReleaseSwitchProps) {
  const { colors } = useTheme();
  return (
    <View style={[creationFormSharedStyles.card, styles.card]}>
      <View style={styles.top}>
        <View style={styles.titleCluster}>
          <Text style={creationFormSharedStyles.sectionTitle}>是否公开发布</Text>
          {showTip && (
            <ClickableInfoTooltip
              text={CREATION_PUBLIC_RELEASE_TIP}
              placement="top"
              accessibilityLabel="公开发布说明"
            />
          )}
        </View>
        <TrackReport
          name={trackName ?? '是否公开发布'}
          enabled={trackName !== undefined}
          event={TrackEventType.Click}
        >
          <SwitchExt
            isOn={isPublic}
            onPress={() => onToggle(!isPublic)}
            disabled={disabled}
            accessibilityLabel="是否公开发布"
          />
        </TrackReport>
      </View>
      <View style={styles.notes}>
        <Text style={[styles.note, { color: colors.textMuted }]}>
          {CREATION_PUBLIC_RELEASE_HINT}
        </Text>
        {onCommunityRulesPress && (
          <PressableExt
            accessibilityLabel="查看社区规范"
            hitSlop={12}
            onPress={onCommunityRulesPress}
          >
            <Text style={[styles.note, { color: colors.primary }]}>{'查看社区规范 >'}</Text>
          </PressableExt>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 4 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  titleCluster: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  notes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  note: { fontSize: 12, lineHeight: 18 },
});
