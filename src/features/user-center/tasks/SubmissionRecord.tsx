import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dayjs } from '@/shared/dates';
import type { UserTaskSubmission } from '@/shared/energy/task-records';
import { isTrimmedEmpty } from '@/shared/util/text';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { REJECTED_COLOR, statusLabel, statusTagStyles } from './submissionStatus';

/** In the device's time zone. */
const formatTime = (time: number) => dayjs(time).format('M月D日 HH:mm');

export const SubmissionRecord = memo(function SubmissionRecord({
  submission,
}: {
  submission: UserTaskSubmission;
}) {
  const { status, image_urls, text_content, reject_reason, created_at, reviewed_at } = submission;
  const tagStyle = statusTagStyles(status);
  return (
    <View style={styles.row}>
      {image_urls.length > 0 && <SubmittedPictures paths={image_urls} />}
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={[styles.tag, tagStyle]}>{statusLabel(status)}</Text>
          <View style={styles.times}>
            <Text numberOfLines={1} style={styles.time}>
              {`提交于 ${formatTime(created_at)}${reviewed_at ? ' · ' : ''}`}
            </Text>
            {reviewed_at ? (
              <Text numberOfLines={1} style={styles.time}>
                {`审核于 ${formatTime(reviewed_at)}`}
              </Text>
            ) : null}
          </View>
        </View>
        {!isTrimmedEmpty(text_content) && (
          <LongText
            text={text_content}
            title="提交说明"
            content={text_content}
            accessibilityLabel="查看完整说明"
          />
        )}
        {reject_reason !== '' && (
          <LongText
            text={`审核意见：${reject_reason}`}
            title="审核意见"
            content={reject_reason}
            accessibilityLabel="查看完整审核意见"
            color={REJECTED_COLOR}
          />
        )}
      </View>
    </View>
  );
});

function SubmittedPictures({ paths }: { paths: string[] }) {
  const openAll = () => {
    const imageUrls = paths.map((path) => resolveImageAddress(path, 'gallery')).filter(Boolean);
    if (imageUrls.length > 0) openImageGallery({ imageUrls });
  };
  const hasSeveral = paths.length > 1;
  return (
    <PressableExt
      accessibilityLabel={hasSeveral ? `查看图片，共 ${paths.length} 张` : '查看图片'}
      onPress={openAll}
    >
      <ImageExt uri={paths[0]} contentFit="cover" style={styles.thumbnail} />
      {hasSeveral && (
        <View style={styles.badge}>
          <Text style={styles.count}>{paths.length}</Text>
        </View>
      )}
    </PressableExt>
  );
}

type LongTextProps = {
  text: string;
  title: string;
  content: string;
  accessibilityLabel: string;
  color?: string;
};

/** The first two lines of a text. A tap shows all of it. */
function LongText({ text, title, content, accessibilityLabel, color }: LongTextProps) {
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={() => dialog.info({ title, content, confirmText: '知道了' })}
    >
      <Text numberOfLines={2} style={[styles.text, color !== undefined && { color }]}>
        {text}
      </Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: USER_CENTER_COLORS.border,
  },
  texts: { flex: 1, gap: 8 },
  head: { flexDirection: 'row', gap: 8 },
  tag: {
    flexShrink: 0,
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 20,
    overflow: 'hidden',
  },
  // In a narrow row, the review time moves to a second line instead of being cut off.
  times: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1 },
  time: { fontSize: 12, lineHeight: 20, color: USER_CENTER_COLORS.textSecondary },
  text: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.text },
  thumbnail: {
    width: 48,
    height: 48,
    borderRadius: 8,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  badge: {
    position: 'absolute',
    right: 2,
    top: 30,
    minWidth: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  count: { fontSize: 10, lineHeight: 16, textAlign: 'center', color: '#FFFFFF' },
});
