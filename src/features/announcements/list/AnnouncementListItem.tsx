import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { vs } from '@/ui/theme/visualScale';
import { previewAnnouncementContent } from './previewAnnouncementContent';

const PREVIEW_LENGTH = 96;

type AnnouncementListItemProps = {
  item: AnnouncementRecord;
  onPress: (item: AnnouncementRecord) => void;
};

export const AnnouncementListItem = memo(function AnnouncementListItem({
  item,
  onPress,
}: AnnouncementListItemProps) {
  return (
    <TouchableOpacityExt activeOpacity={0.7} onPress={() => onPress(item)} style={styles.row}>
      <View style={styles.icon}>
        <Icon name="bullhorn-outline" size={vs(22)} color="#576b95" />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.preview}>
          {previewAnnouncementContent(item.content, PREVIEW_LENGTH) || '点击查看详情'}
        </Text>
        <RelativeTime timestamp={item.created_at} locale="zh" style={styles.time} />
      </View>
    </TouchableOpacityExt>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    minHeight: 80,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#EAEAEA',
    backgroundColor: '#FFFFFF',
  },
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 6,
    backgroundColor: '#F2F3F5',
  },
  texts: { flex: 1, minWidth: 0 },
  preview: {
    minHeight: 42,
    marginBottom: 4,
    fontSize: 15,
    lineHeight: 21,
    fontWeight: '400',
    color: '#000000',
  },
  time: { fontSize: 13, color: '#b2b2b2' },
});
