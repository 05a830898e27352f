import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { ColorTone } from '@/shared/color-tone';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { DARK_THEME } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/useTheme';
import {
  describeForkUpgradeQuestion,
  formatForkUpgradeSubtext,
  nameForkKind,
  nameForkTargetVersion,
} from './forkUpgradeTexts';
import { upgradeFork } from './upgradeFork';

type ForkUpgradeRowProps = {
  sessionId: string;
  toUser: ChatSessionPeer;
  visible: boolean;
  dark?: boolean;
  /**
   * Reloads the session. The row stays disabled in the meantime, because it still shows the old
   * offer.
   */
  onAfterUpgrade: () => unknown;
};

/** Offers to upgrade the user's copy of a work to the author's newest version. */
export function ForkUpgradeRow({
  sessionId,
  toUser,
  visible,
  dark = false,
  onAfterUpgrade,
}: ForkUpgradeRowProps) {
  const [busy, setBusy] = useState(false);
  const theme = useTheme();
  const { colors } = dark ? DARK_THEME : theme;
  const { upgrade_target_at, upgrade_target_version_id, upgrade_target_is_pending_review } = toUser;
  if (!visible || !upgrade_target_at || !upgrade_target_version_id) return null;

  const title = `升级${nameForkKind(toUser.agent_mode)}`;
  const upgrade = async () => {
    setBusy(true);
    const toUserId = toUser.user_id;
    const targetVersionId = upgrade_target_version_id;
    await upgradeFork({ sessionId, toUserId, targetVersionId }, onAfterUpgrade);
    setBusy(false);
  };
  const ask = () => {
    if (!sessionId || !toUser.user_id) return;
    dialog.confirm({
      ...describeForkUpgradeQuestion(toUser),
      confirmText: '确定升级',
      cancelText: '取消',
      theme: dark ? ColorTone.Dark : undefined,
      onConfirm: upgrade,
    });
  };

  return (
    <View style={[styles.card, dark && styles.darkCard, { backgroundColor: colors.surface }]}>
      <TrackReport name={title} event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={`${title}，同步蓝本${nameForkTargetVersion(upgrade_target_is_pending_review)}`}
          accessibilityState={{ busy }}
          disabled={busy}
          onPress={ask}
          style={({ pressed }) => [styles.row, (pressed || busy) && styles.pressed]}
        >
          <View style={styles.texts}>
            <View style={styles.titleLine}>
              <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
              <BadgeDot visible style={styles.dot} />
            </View>
            <Text
              numberOfLines={2}
              style={[styles.subtext, { color: colors.textSecondaryOnLight }]}
            >
              {formatForkUpgradeSubtext(
                upgrade_target_at,
                toUser.upgrade_target_public_version_id,
                upgrade_target_is_pending_review,
              )}
            </Text>
          </View>
          <Icon name="chevron-right" size={22} color={dark ? colors.textMuted : '#C8C8C8'} />
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10 },
  darkCard: { marginTop: 0, borderRadius: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 16,
    paddingRight: 9, // the icon adds a margin of 7
  },
  pressed: { opacity: 0.55 },
  texts: { flex: 1, gap: 4 },
  titleLine: { alignSelf: 'flex-start', paddingRight: 12 },
  title: { fontSize: 16, lineHeight: 24 },
  dot: { top: 2, width: 8, height: 8 },
  subtext: { fontSize: 13, lineHeight: 20 },
});
