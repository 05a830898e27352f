import { memo, useCallback, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CreationSectionHeader } from '@/features/creation-kit/form/CreationSectionHeader';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import type { StickerLibraryItem } from '@/shared/creation/stickers';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { LibraryStickerListRow } from './LibraryStickerListRow';
import { StickerLibraryContent } from './StickerLibraryContent';
import { StickerPage } from './StickerPage';
import { StickerUploadContent } from './StickerUploadContent';
import { addStickerId, type StickerIds, toggleStickerId } from './stickerRules';
import { useKnownStickers } from './useKnownStickers';
import { useStickerSearch } from './useStickerSearch';
import { useStickerTags } from './useStickerTags';
import { useStickerUpload } from './useStickerUpload';

type CreationStickerPickerProps = {
  selectedMediaIds: StickerIds;
  /** Receives a function that makes the new ids from the current ones. */
  onSelectedMediaIdsChange: (change: (ids: StickerIds) => string[]) => void;
  disabled?: boolean;
  tipText?: string;
  titleMark?: string;
};

/**
 * The stickers that a character may send. The author picks them from the library or uploads new
 * ones.
 */
export const CreationStickerPicker = memo(function CreationStickerPicker({
  selectedMediaIds,
  onSelectedMediaIdsChange,
  disabled = false,
  tipText = '未配置表情时，聊天中 AI 不会发表情包',
  titleMark,
}: CreationStickerPickerProps) {
  const { colors } = useTheme();
  const [isLibraryOpen, setIsLibraryOpen] = useState(false);
  const { tags, reload: reloadTags } = useStickerTags();
  const { known, remember } = useKnownStickers(selectedMediaIds);
  const search = useStickerSearch(isLibraryOpen);
  const pickedIds = useMemo(() => new Set(selectedMediaIds.map(String)), [selectedMediaIds]);

  const upload = useStickerUpload({
    reloadTags,
    onImported: (sticker) => {
      remember([sticker]);
      onSelectedMediaIdsChange((ids) => addStickerId(ids, String(sticker.media_id)));
    },
  });

  const togglePick = useCallback(
    (item: StickerLibraryItem) => {
      remember([item]);
      onSelectedMediaIdsChange((ids) => toggleStickerId(ids, String(item.media_id)));
    },
    [onSelectedMediaIdsChange],
  );
  const remove = useCallback(
    ({ media_id }: StickerLibraryItem) =>
      onSelectedMediaIdsChange((ids) => ids.map(String).filter((id) => id !== String(media_id))),
    [onSelectedMediaIdsChange],
  );

  return (
    <View style={creationFormSharedStyles.section}>
      <CreationSectionHeader
        title="表情包"
        selectedCount={selectedMediaIds.length}
        onClear={() => onSelectedMediaIdsChange(() => [])}
        disabled={disabled}
        tipText={tipText}
        titleMark={titleMark}
        actions={[
          {
            label: '选择',
            onPress: () => {
              setIsLibraryOpen(true);
              void reloadTags();
            },
          },
          {
            label: upload.isUnderstanding ? 'AI 理解中…' : '上传',
            disabled: upload.isUnderstanding || upload.isWorking,
            onPress: upload.start,
          },
        ]}
      />
      {selectedMediaIds.length > 0 ? (
        <ScrollViewExt nestedScrollEnabled style={styles.chosen}>
          {[...pickedIds].map((id) => (
            <LibraryStickerListRow
              key={id}
              variant="selected"
              item={known.get(id) ?? { media_id: id, description: `表情 #${id}`, source_url: '' }}
              disabled={disabled}
              onRemove={remove}
            />
          ))}
          <DoubleTapShield key={pickedIds.size} />
        </ScrollViewExt>
      ) : (
        <Text style={[styles.empty, { color: colors.textMuted }]}>请选择或上传表情</Text>
      )}
      <StickerPage
        visible={isLibraryOpen}
        title="表情素材库"
        closeLabel="完成"
        onClose={() => setIsLibraryOpen(false)}
      >
        <StickerLibraryContent
          search={search}
          tags={tags}
          pickedIds={pickedIds}
          disabled={disabled}
          onTogglePick={togglePick}
        />
      </StickerPage>
      <StickerPage
        visible={upload.isOpen}
        title="上传表情"
        closeLabel="取消"
        onClose={upload.cancel}
      >
        <StickerUploadContent upload={upload} tags={tags} disabled={disabled} />
      </StickerPage>
    </View>
  );
});

const styles = StyleSheet.create({
  chosen: { flexGrow: 0, maxHeight: 180 },
  empty: { fontSize: 13, lineHeight: 20 },
});
