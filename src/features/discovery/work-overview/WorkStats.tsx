import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { dayjs } from '@/shared/dates';
import { trimText } from '@/shared/util/text';
import type { WorkOverview } from '@/shared/works/records';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { formatCompactNumber } from '@/ui/display/formatCompactNumber';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { message } from '@/ui/overlays/toast/message';
import { WORK_OVERVIEW_COLORS } from './colors';

export function WorkStats({ work, likeCount }: { work: WorkOverview; likeCount: number }) {
  return (
    <View style={styles.card}>
      <Figure value={String(likeCount)} icon="heart" label="喜欢" />
      <Figure value={formatCompactNumber(work.popularity)} icon="fire" label="热度" />
      <Author work={work} />
    </View>
  );
}

function Figure({ value, icon, label }: { value: string; icon: MaterialIconName; label: string }) {
  return (
    <View accessible accessibilityLabel={`${label} ${value}`} style={styles.figure}>
      <Text style={styles.value}>{value}</Text>
      <View style={styles.caption}>
        <Icon name={icon} size={12} color={WORK_OVERVIEW_COLORS.textFaint} />
        <Text style={styles.faint}>{label}</Text>
      </View>
    </View>
  );
}

function Author({ work }: { work: WorkOverview }) {
  const { creator_user_id } = work;
  const name = trimText(work.creator_nickname) || '官方';
  const block = (
    <>
      <UserAvatar nickname={name} avatarUrl={work.creator_avatar_url} size={36} />
      <View style={styles.authorTexts}>
        <Text numberOfLines={1} style={styles.authorName}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.faint}>
          {dayjs(work.created_at).format('YYYY-MM-DD')} 创作
        </Text>
      </View>
    </>
  );
  if (UNSUPPORT_FEATURES.WORK_OVERVIEW_AUTHOR_NAVIGATION) {
    return <View style={styles.author}>{block}</View>;
  }
  return (
    <PressableExt
      accessibilityLabel={`作者 ${name}`}
      style={styles.author}
      onPress={() =>
        creator_user_id
          ? router.navigate({ pathname: '/user-profile', params: { userId: creator_user_id } })
          : message.info('官方剧本暂无作者主页')
      }
    >
      {block}
      <Icon name="chevron-right" size={18} color={WORK_OVERVIEW_COLORS.textFaint} />
    </PressableExt>
  );
}

const AUTHOR_WIDTH = UNSUPPORT_FEATURES.WORK_OVERVIEW_AUTHOR_NAVIGATION ? 134 : 160;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 12,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 12,
    backgroundColor: WORK_OVERVIEW_COLORS.surface,
  },
  figure: { minWidth: 44, gap: 2 },
  value: {
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.textPrimary,
  },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  faint: { fontSize: 12, lineHeight: 16, color: WORK_OVERVIEW_COLORS.textFaint },
  author: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    /** Wide enough for the date. If the figures are long, the author moves to a separate line. */
    flexBasis: AUTHOR_WIDTH,
    flexGrow: 1,
  },
  authorTexts: { flexShrink: 1, gap: 2 },
  authorName: { fontSize: 13, lineHeight: 18, color: WORK_OVERVIEW_COLORS.textPrimary },
});
