import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { ChipSingleSelectGroup } from '@/features/creation-kit/form/ChipSingleSelectGroup';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { syncImagesFromPortraitUrl } from '@/shared/creation/draft-images';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  type CharacterFormFieldDef,
  CharacterFormKind,
  resolveSectionTitleExtras,
} from '@/shared/creation/form-schema';
import { type CharacterDraftUserFields, UserGender } from '@/shared/creation/types';
import type { CharacterForm } from '../form/useCharacterForm';
import { DraftImageGridFieldRow } from '../images/DraftImageGridFieldRow';
import { DraftImageSlot } from '../images/DraftImageSlot';
import { useImageSlotUploads } from '../images/useImageSlotUploads';
import { UserTextSection } from './UserTextSection';
import type { UserTextKey } from './useBufferedText';

const GENDERS = [
  { value: UserGender.Unknown, label: '未设置' },
  { value: UserGender.Male, label: '男' },
  { value: UserGender.Female, label: '女' },
];

type DraftUserFieldsSectionProps = {
  form: CharacterForm;
  userFields: Partial<CharacterDraftUserFields>;
  /** Changes when the whole draft is replaced. */
  draftRevision: number;
  creationNickname: string | null;
  hideImageFields?: boolean;
  hideIntroductionField?: boolean;
  entryContext?: CharacterFormKind;
  disabled?: boolean;
  /** Shown at the right end of the name field's title. */
  nicknameTitleTrailing?: ReactNode;
};

/** The fields for the character's name, gender, introduction and images. */
export const DraftUserFieldsSection = memo(function DraftUserFieldsSection({
  form,
  userFields,
  draftRevision,
  creationNickname,
  hideImageFields = false,
  hideIntroductionField = false,
  entryContext = CharacterFormKind.Default,
  disabled = false,
  nicknameTitleTrailing,
}: DraftUserFieldsSectionProps) {
  const uploads = useImageSlotUploads();

  const commit = (changes: Partial<CharacterDraftUserFields>) =>
    form.patchDraft({
      userFields: { ...changes, ...syncImagesFromPortraitUrl(changes.portrait_url) },
    });

  const renderText = (row: CharacterFormFieldDef, fieldKey: UserTextKey) => (
    <UserTextSection
      key={fieldKey}
      form={form}
      row={row}
      fieldKey={fieldKey}
      draftText={userFields[fieldKey] ?? ''}
      draftRevision={draftRevision}
      entryContext={entryContext}
      disabled={disabled}
      titleTrailing={fieldKey === 'nickname' && nicknameTitleTrailing}
    />
  );

  const renderImage = (row: CharacterFormFieldDef, key: 'portrait_url' | 'avatar_url') => (
    <DraftImageSlot
      key={key}
      label={row.label}
      imageUrl={userFields[key] ?? ''}
      variant={row.imageSlotVariant ?? 'cover'}
      nickname={creationNickname}
      disabled={disabled}
      uploading={uploads.uploadingSlotIds.includes(key)}
      onReplace={() =>
        uploads.upload({
          slotId: key,
          label: row.label,
          aspectRatio: row.imageAspectRatio,
          onPicked: (url) => commit({ [key]: url }),
        })
      }
      onUrlChange={(url) => commit({ [key]: url })}
    />
  );

  const renderRow = (row: CharacterFormFieldDef) => {
    switch (row.fieldKey) {
      case 'nickname':
        return renderText(row, row.fieldKey);
      case 'introduction':
        return !hideIntroductionField && renderText(row, row.fieldKey);
      case 'gender':
        return (
          <FormSection
            key={row.fieldKey}
            title={row.label}
            required={row.required}
            {...resolveSectionTitleExtras(entryContext, row)}
          >
            <ChipSingleSelectGroup
              options={GENDERS}
              value={userFields.gender ?? UserGender.Unknown}
              onChange={(gender) => commit({ gender })}
              disabled={disabled}
            />
          </FormSection>
        );
      case 'portrait_url':
      case 'avatar_url':
        return !hideImageFields && renderImage(row, row.fieldKey);
      case 'intro_images':
        return (
          !hideImageFields && (
            <DraftImageGridFieldRow
              key={row.fieldKey}
              row={row}
              userFields={userFields}
              onPatchDraft={form.patchDraft}
              uploads={uploads}
              creationNickname={creationNickname}
              disabled={disabled}
            />
          )
        );
      default:
        return null;
    }
  };

  return (
    <View style={creationFormSharedStyles.sectionStack}>
      {CHARACTER_DRAFT_FORM_SCHEMA.userFields.basic.map(renderRow)}
    </View>
  );
});
