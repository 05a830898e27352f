import { StyleSheet, Text, View } from 'react-native';
import { FORK_CUSTOM_ENTRY_LABEL } from '@/features/creation/fork-settings/useOpenForkCustomSettings';
import type { useBlueprintLike } from '@/features/works/like/useBlueprintLike';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { WorkOverview } from '@/shared/works/records';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { WORK_OVERVIEW_COLORS } from './colors';
import { useWorkActions } from './useWorkActions';
import { WorkBarButton } from './WorkBarButton';

type WorkBottomBarProps = {
  userId: string;
  work: WorkOverview;
  like: ReturnType<typeof useBlueprintLike>;
};

export function WorkBottomBar({ userId, work, like }: WorkBottomBarProps) {
  const actions = useWorkActions(userId, work);
  const isCreator = work.is_blueprint_creator_viewer;
  return (
    <View style={styles.bar}>
      <WorkBarButton
        label="喜欢"
        accessibilityLabel={like.is_liked ? '取消喜欢' : '喜欢'}
        icon={like.is_liked ? 'heart' : 'heart-outline'}
        color={like.is_liked ? CURRENT_THEME.colors.primary : undefined}
        disabled={like.loading}
        onPress={like.toggleLike}
      />
      {isCreator && (
        <>
          <WorkBarButton
            label="编辑"
            icon="pencil-outline"
            loading={actions.opening}
            onPress={actions.edit}
          />
          <WorkBarButton
            label="删除"
            icon="trash-can-outline"
            disabled={actions.deleting}
            onPress={actions.confirmDelete}
          />
        </>
      )}
      {!isCreator && work.viewer_has_fork && (
        <WorkBarButton
          label={FORK_CUSTOM_ENTRY_LABEL}
          icon="pencil-outline"
          loading={actions.opening}
          onPress={actions.editFork}
        />
      )}
      {!isCreator && !UNSUPPORT_FEATURES.WORK_OVERVIEW_SUPPORT && (
        <WorkBarButton
          label="支持"
          icon="gift-outline"
          onPress={() => message.info('支持稍后接入')}
        />
      )}
      <TrackReport name="作品介绍进入剧本" event={[TrackEventType.Expose, TrackEventType.Click]}>
        <PressableExt
          disabled={actions.entering}
          style={[styles.enter, actions.entering && styles.entering]}
          onPress={actions.enter}
        >
          <Text style={styles.enterText}>{actions.entering ? '进入中…' : '进入剧本'}</Text>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: WORK_OVERVIEW_COLORS.border,
  },
  enter: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: 48,
    marginLeft: 8,
    borderRadius: 24,
    backgroundColor: CURRENT_THEME.colors.primary,
  },
  entering: { opacity: 0.55 },
  enterText: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: '#FFFFFF' },
});
