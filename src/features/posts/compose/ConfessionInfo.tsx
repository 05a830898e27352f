import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

const SUMMARY = '帖子用于记录你的想法、经历和当下状态。点击标题查看更多说明。';

const SECTIONS = [
  {
    title: '什么是帖子？',
    text: '帖子用于记录你的想法、经历和当下状态。你可以选择仅自己可见， 也可以公开发布，与社区里的其他人交流。',
  },
  {
    title: '帖子的作用',
    text: '书写可以帮你整理情绪和经历；公开帖子也能收到评论、互动和支持。',
  },
  {
    title: '隐私与安全',
    text: '未公开的帖子仅自己可见；公开帖子会展示在社区中。请避免发布隐私、 敏感身份信息或不希望被他人看到的内容。',
  },
  {
    title: '净化',
    text: '创建帖子后，你可以使用“净化”功能完成一次情绪整理与能量消耗。',
  },
];

export function ConfessionInfo() {
  const { colors } = useTheme();
  const [isExpanded, setIsExpanded] = useState(false);
  const textStyle = [styles.text, { color: colors.textSecondaryOnLight }];
  return (
    <TrackReport name={isExpanded ? '收起帖子说明' : '展开帖子说明'} event={TrackEventType.Click}>
      <PressableExt
        accessibilityState={{ expanded: isExpanded }}
        onPress={() => setIsExpanded(!isExpanded)}
        style={[styles.card, { backgroundColor: colors.surface }]}
      >
        <View style={styles.head}>
          <Text style={[styles.title, { color: colors.onSurface }]}>关于帖子</Text>
          <Icon
            name={isExpanded ? 'chevron-up' : 'chevron-down'}
            size={24}
            color={colors.textTertiaryOnLight}
          />
        </View>
        {isExpanded ? (
          SECTIONS.map(({ title, text }) => (
            <View key={title} style={styles.section}>
              <Text style={[styles.sectionTitle, { color: colors.textPrimaryOnLight }]}>
                {title}
              </Text>
              <Text style={textStyle}>{text}</Text>
            </View>
          ))
        ) : (
          <Text style={textStyle}>{SUMMARY}</Text>
        )}
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: 16, borderRadius: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
  section: { gap: 2, marginTop: 8 },
  sectionTitle: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  text: { fontSize: 13, lineHeight: 20 },
});
