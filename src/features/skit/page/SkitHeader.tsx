import type { ReactNode, RefObject } from 'react';
import { type HostInstance, StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS, SKIT_TEXT_SHADOW } from '@/features/conversation/story-skin/colors';
import {
  SKIT_AVATAR_SHAPE,
  SKIT_HEADER_AVATAR_SIZE,
  SKIT_PAGE_GUTTER,
} from '@/features/conversation/story-skin/layout';
import type { useBlueprintLike } from '@/features/works/like/useBlueprintLike';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { formatCompactNumber } from '@/ui/display/formatCompactNumber';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { message } from '@/ui/overlays/toast/message';
import { useTitleSpace } from '@/ui/overlays/toast/useTitleSpace';
import { vs } from '@/ui/theme/visualScale';

type TourRef = RefObject<HostInstance | null>;

type SkitHeaderProps = {
  /** The user id of the work itself, even if the viewer plays a copy of it. */
  workId: string;
  nickname: string;
  avatarUrl: string | null;
  popularity?: number;
  topInset: number;
  like: ReturnType<typeof useBlueprintLike>;
  hasUpgrade?: boolean;
  autoplayEnabled: boolean;
  onToggleAutoplay: () => void;
  onOpenSettings: () => void;
  settingsTourRef?: TourRef;
  speechAutoplayTourRef?: TourRef;
};

export function SkitHeader({
  workId,
  nickname,
  avatarUrl,
  popularity,
  topInset,
  like,
  hasUpgrade,
  autoplayEnabled,
  onToggleAutoplay,
  onOpenSettings,
  settingsTourRef,
  speechAutoplayTourRef,
}: SkitHeaderProps) {
  const measureTitleSpace = useTitleSpace();
  const heat = formatCompactNumber(popularity);
  const isReduced = UNSUPPORT_FEATURES.SKIT_PLAY_HEADER_ACTIONS;
  const autoplayLabel = autoplayEnabled ? '关闭自动播报' : '开启自动播报';
  return (
    <View style={[styles.header, { paddingTop: topInset + 4 }]}>
      <HeaderBackButton color={SKIT_COLORS.textPrimary} containerStyle={styles.back} />
      <TouchableOpacityExt
        accessibilityLabel={`${nickname}，热度${heat}`}
        style={styles.profile}
        onLayout={measureTitleSpace}
        onPress={() => openBlueprintShowcasePage({ userId: workId })}
      >
        <UserAvatar
          nickname={nickname}
          avatarUrl={avatarUrl}
          size={SKIT_HEADER_AVATAR_SIZE}
          shape={SKIT_AVATAR_SHAPE}
        />
        <View style={styles.texts}>
          <View style={styles.nameLine}>
            <Text numberOfLines={1} style={styles.name}>
              {nickname}
            </Text>
            <Icon name="chevron-right" size={vs(16)} color={SKIT_COLORS.textMuted} />
          </View>
          <Text numberOfLines={1} style={styles.heat}>
            热度 {heat}
          </Text>
        </View>
      </TouchableOpacityExt>

      {!isReduced && (
        <>
          <TrackReport name="剧本喜欢" event={[TrackEventType.Expose, TrackEventType.Click]}>
            <HeaderButton
              label={like.is_liked ? '取消喜欢' : '喜欢'}
              icon={like.is_liked ? 'heart' : 'heart-outline'}
              disabled={like.loading}
              onPress={like.toggleLike}
            >
              <Text allowFontScaling={false} style={styles.likeCount}>
                {formatCompactNumber(like.like_count)}
              </Text>
            </HeaderButton>
          </TrackReport>
          {!UNSUPPORT_FEATURES.SKIT_PLAY_COMMENTS && (
            <HeaderButton
              label="评论 0"
              icon="message-outline"
              onPress={() => message.info('评论稍后接入')}
            />
          )}
          <View ref={speechAutoplayTourRef} collapsable={false}>
            <TrackReport
              name={`${autoplayEnabled ? '关闭' : '开启'}剧本自动播报`}
              event={TrackEventType.Click}
            >
              <HeaderButton
                label={autoplayLabel}
                icon={autoplayEnabled ? 'volume-high' : 'volume-off'}
                onPress={onToggleAutoplay}
              />
            </TrackReport>
          </View>
        </>
      )}
      <View ref={settingsTourRef} collapsable={false}>
        <HeaderButton
          label={isReduced ? '打开聊天详情' : '设置'}
          icon={isReduced ? 'dots-vertical' : 'tune-variant'}
          onPress={onOpenSettings}
        >
          <BadgeDot
            visible={hasUpgrade && !UNSUPPORT_FEATURES.SKIT_PLAY_UPGRADE_BADGE}
            style={styles.dot}
          />
        </HeaderButton>
      </View>
    </View>
  );
}

type HeaderButtonProps = {
  label: string;
  icon: MaterialIconName;
  disabled?: boolean;
  onPress: () => unknown;
  children?: ReactNode;
};

function HeaderButton({ label, icon, disabled, onPress, children }: HeaderButtonProps) {
  return (
    <TouchableOpacityExt
      accessibilityLabel={label}
      disabled={disabled}
      dismissKeyboard={false}
      hitSlop={HIT_SLOP}
      style={styles.button}
      onPress={onPress}
    >
      <Icon name={icon} size={vs(22)} color={SKIT_COLORS.textPrimary} style={SKIT_TEXT_SHADOW} />
      {children}
    </TouchableOpacityExt>
  );
}

const HIT_SLOP = 5;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingBottom: 10,
    paddingHorizontal: SKIT_PAGE_GUTTER,
  },
  // Aligns the arrow, not its touch area, with the page margin.
  back: { marginLeft: -14, marginRight: -10 },
  profile: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  texts: { flex: 1 },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flexShrink: 1,
    fontSize: 15,
    lineHeight: 20,
    fontWeight: '600',
    color: SKIT_COLORS.textPrimary,
    ...SKIT_TEXT_SHADOW,
  },
  heat: { fontSize: 11, lineHeight: 16, color: SKIT_COLORS.textMuted, ...SKIT_TEXT_SHADOW },
  button: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center' },
  likeCount: {
    position: 'absolute',
    top: -1,
    left: 26,
    fontSize: 9,
    lineHeight: 12,
    fontWeight: '500',
    color: SKIT_COLORS.textPrimary,
    ...SKIT_TEXT_SHADOW,
  },
  dot: { top: 2, right: 2 },
});
