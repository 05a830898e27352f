import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  USER_TASK_SUBMIT_MAX_IMAGES,
  USER_TASK_TEXT_CONTENT_MAX_LENGTH,
} from '@/shared/energy/tasks';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { RemovableTile } from '@/ui/media/RemovableTile';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { USER_CENTER_COLORS } from '../userCenterColors';
import type { useTaskSubmission } from './useTaskSubmission';

type TaskFormProps = { submission: ReturnType<typeof useTaskSubmission> };

const TEXT_LABEL = '文字 / 链接说明（可选，可与图片同时提交）';

export function TaskForm({ submission }: TaskFormProps) {
  const { text, pictures, isSubmitting } = submission;
  return (
    <View style={styles.card}>
      <Text style={styles.label}>{`图片（可选，最多 ${USER_TASK_SUBMIT_MAX_IMAGES} 张）`}</Text>
      <View style={styles.pictures}>
        {pictures.map(({ uri }) => (
          <RemovableTile
            key={uri}
            removeLabel="删除图片"
            disabled={isSubmitting}
            onRemove={() => submission.removePicture(uri)}
          >
            <Thumbnail uri={uri} />
          </RemovableTile>
        ))}
        {pictures.length < USER_TASK_SUBMIT_MAX_IMAGES && (
          <PressableExt
            accessibilityLabel="添加图片"
            disabled={isSubmitting}
            onPress={submission.addPictures}
            style={[styles.tile, styles.add]}
          >
            <Icon name="image-plus" size={28} color={USER_CENTER_COLORS.textSecondary} />
          </PressableExt>
        )}
        <DoubleTapShield key={pictures.length} />
      </View>
      <Text style={styles.label}>{TEXT_LABEL}</Text>
      <TextInputExt.Native
        multiline
        accessibilityLabel={TEXT_LABEL}
        placeholder="填写说明、链接等任意文字（可不填）"
        placeholderTextColor={USER_CENTER_COLORS.textSecondary}
        maxLength={USER_TASK_TEXT_CONTENT_MAX_LENGTH}
        editable={!isSubmitting}
        value={text}
        onChangeText={submission.setText}
        style={styles.input}
      />
    </View>
  );
}

/** Memoized, so that typing doesn't re-render the images. */
const Thumbnail = memo(function Thumbnail({ uri }: { uri: string }) {
  return <ImageExt source={{ uri }} contentFit="cover" style={styles.tile} />;
});

const styles = StyleSheet.create({
  card: { padding: 16, borderRadius: 12, backgroundColor: USER_CENTER_COLORS.surface },
  label: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.text },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8, marginBottom: 20 },
  tile: {
    width: 72,
    height: 72,
    borderRadius: 8,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  add: { alignItems: 'center', justifyContent: 'center' },
  input: {
    minHeight: 112,
    marginTop: 8,
    padding: 12,
    borderRadius: 8,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
    color: USER_CENTER_COLORS.text,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
});
