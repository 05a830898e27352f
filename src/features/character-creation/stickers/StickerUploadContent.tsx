import { StyleSheet, Text, View } from 'react-native';
import {
  STICKER_DESCRIPTION_MAX_CHARS,
  STICKER_TAG_MAX_COUNT,
  STICKER_TAG_MIN_COUNT,
  type StickerTag,
} from '@/shared/creation/stickers';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import { listTagNames } from './stickerRules';
import { TagChip } from './TagChip';
import type { useStickerUpload } from './useStickerUpload';

type StickerUploadContentProps = {
  upload: ReturnType<typeof useStickerUpload>;
  tags: StickerTag[];
  disabled: boolean;
};

export function StickerUploadContent({ upload, tags, disabled }: StickerUploadContentProps) {
  const { colors } = useTheme();
  return (
    <KeyboardAwareScrollViewExt contentContainerStyle={styles.content}>
      <ImageExt
        uri={upload.form.source_url}
        contentFit="cover"
        style={[styles.picture, { backgroundColor: colors.surface }]}
      />
      {upload.isUnderstanding ? (
        <View style={styles.waiting}>
          <ActivityIndicatorExt size="large" />
          <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>
            AI 自动理解并填充中…
          </Text>
        </View>
      ) : (
        <StickerForm upload={upload} tags={tags} disabled={disabled} />
      )}
    </KeyboardAwareScrollViewExt>
  );
}

function StickerForm({ upload, tags, disabled }: StickerUploadContentProps) {
  const { colors } = useTheme();
  const { form, change, isImporting } = upload;
  const isLocked = disabled || upload.isWorking;
  const isFull = form.tagNames.length >= STICKER_TAG_MAX_COUNT;
  const names = listTagNames(
    tags.map((tag) => tag.name),
    form.tagNames,
    form.tagQuery,
  );
  const canAdd = form.tagQuery.trim() !== '' && names.length === 0;
  const labelStyle = [styles.label, { color: colors.onSurface }];
  const hintStyle = [styles.hint, { color: colors.textMuted }];
  return (
    <>
      {form.alreadyOwned && (
        <Text style={[styles.warning, { color: colors.moderationPendingText }]}>
          你的素材库已有该表情。继续入库将更新原表情的画面描述等信息。
        </Text>
      )}
      <View style={styles.field}>
        <Text style={labelStyle}>画面描述</Text>
        <Text style={hintStyle}>
          {`通过画面描述帮助 AI 理解该表情要传达的感受（不超过${STICKER_DESCRIPTION_MAX_CHARS} 字）`}
        </Text>
        <TextInputExt
          mode="outlined"
          accessibilityLabel="画面描述"
          placeholder="如：开心撒娇、略带委屈地示弱"
          multiline
          maxLength={STICKER_DESCRIPTION_MAX_CHARS}
          value={form.description}
          onChangeText={(description) => change({ description })}
          editable={!isLocked}
          style={styles.threeLines}
        />
      </View>
      <View style={styles.field}>
        <Text style={labelStyle}>
          {`情绪标签（每项 ≤4 字，选 ${STICKER_TAG_MIN_COUNT}～${STICKER_TAG_MAX_COUNT} 个）`}
        </Text>
        <Text style={hintStyle}>选能概括心情与情绪的词，便于检索与匹配（如害羞、委屈、心动）</Text>
        <View style={styles.queryRow}>
          <TextInputExt
            mode="outlined"
            dense
            accessibilityLabel="搜索或输入新情绪标签"
            placeholder="搜索或输入新情绪标签"
            // No `maxLength`, because it could also count the pinyin of an unfinished word.
            value={form.tagQuery}
            onChangeText={(tagQuery) => change({ tagQuery })}
            onSubmitEditing={canAdd ? upload.addTag : undefined}
            returnKeyType="done"
            editable={!isLocked}
            style={styles.query}
          />
          {canAdd && (
            <PressableExt
              disabled={isLocked}
              dismissKeyboard={false}
              onPress={upload.addTag}
              style={({ pressed }) => [styles.add, (pressed || isLocked) && styles.faded]}
            >
              <Text style={[styles.addText, { color: colors.primary }]}>新增</Text>
            </PressableExt>
          )}
        </View>
        <ScrollViewExt
          nestedScrollEnabled
          style={styles.tagArea}
          contentContainerStyle={styles.tags}
        >
          {names.map((name) => {
            const selected = form.tagNames.includes(name);
            return (
              <TagChip
                key={name}
                name={name}
                selected={selected}
                disabled={isLocked || (isFull && !selected)}
                trackName="选择情绪标签"
                onPress={() => upload.toggleTag(name)}
              />
            );
          })}
        </ScrollViewExt>
      </View>
      <WeChatPrimaryButton
        title="确认入库"
        disabled={isLocked}
        loading={isImporting}
        onPress={upload.importSticker}
        style={styles.confirm}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: 20, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 32 },
  picture: { alignSelf: 'center', width: 120, height: 120, borderRadius: 12 },
  waiting: { alignItems: 'center', gap: 12, paddingVertical: 32 },
  warning: { fontSize: 13, lineHeight: 20 },
  field: { gap: 8 },
  label: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  hint: { fontSize: 13, lineHeight: 20 },
  threeLines: { minHeight: 88 },
  queryRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  query: { flex: 1 },
  add: { minWidth: 52, height: 44, alignItems: 'center', justifyContent: 'center' },
  addText: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  tagArea: { flexGrow: 0, maxHeight: 168 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingVertical: 6 },
  confirm: { marginTop: 0 },
  faded: { opacity: 0.6 },
});
