import { memo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import type { CharacterFormFieldDef } from '@/shared/creation/form-schema';
import type { CharacterDraftUserFields } from '@/shared/creation/types';
import { DraftImageSlot } from './DraftImageSlot';
import { makeImageGridSlotId, readImageUrlSlots } from './imageSlots';
import type { ImageSlotUploads } from './useImageSlotUploads';

const CELL_WIDTH = 100;

type DraftImageGridFieldRowProps = {
  row: CharacterFormFieldDef;
  userFields: Partial<CharacterDraftUserFields>;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  uploads: ImageSlotUploads;
  creationNickname: string | null;
  disabled: boolean;
};

/** The character's photos, each in a numbered slot. */
export const DraftImageGridFieldRow = memo(function DraftImageGridFieldRow({
  row,
  userFields,
  onPatchDraft,
  uploads,
  creationNickname,
  disabled,
}: DraftImageGridFieldRowProps) {
  const slotUrls = readImageUrlSlots(userFields, 'intro_images', row.gridSlotCount ?? 0);
  // Updated at once, so that a second change before the next render doesn't undo the first.
  const newestUrls = useRef(slotUrls);
  newestUrls.current = slotUrls;
  const changeAt = (index: number, url: string) => {
    newestUrls.current = newestUrls.current.with(index, url);
    onPatchDraft({ userFields: { intro_images: newestUrls.current } });
  };

  return (
    <View style={creationFormSharedStyles.section}>
      <Text style={creationFormSharedStyles.sectionTitle}>
        {row.label}
        <Text style={creationFormSharedStyles.optionalMark}>
          {` (至少 ${row.gridImageMin} 张，最多 ${row.gridImageMax} 张)`}
        </Text>
      </Text>
      <View style={styles.grid}>
        {slotUrls.map((url, index) => {
          const slotId = makeImageGridSlotId('intro_images', index);
          return (
            <DraftImageSlot
              key={`${slotId}:${url}`}
              compactLabel
              variant="cover"
              coverWidth={CELL_WIDTH}
              label={`第 ${index + 1} 张`}
              imageUrl={url}
              nickname={creationNickname}
              disabled={disabled}
              uploading={uploads.uploadingSlotIds.includes(slotId)}
              onReplace={() =>
                uploads.upload({
                  slotId,
                  label: row.label,
                  aspectRatio: row.imageAspectRatio,
                  onPicked: (picked) => changeAt(index, picked),
                })
              }
              onUrlChange={(typed) => changeAt(index, typed)}
            />
          );
        })}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
