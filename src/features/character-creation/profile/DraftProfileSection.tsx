import { memo, useState } from 'react';
import { CreationAiFormTextArea } from '@/features/creation-kit/ai/CreationAiFormTextArea';
import { DraftSectionGroup } from '@/features/creation-kit/form/DraftSectionGroup';
import { CreationAiTextExpand } from '@/shared/creation/ai-expand';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  type CharacterFormKind,
  type CharacterProfileSectionDef,
  resolveSectionTitleExtras,
} from '@/shared/creation/form-schema';
import { CHARACTER_LIMITS, type CharacterProfile } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';
import type { CharacterForm } from '../form/useCharacterForm';

type DraftProfileSectionProps = {
  profile: CharacterProfile | undefined;
  form: CharacterForm;
  entryContext: CharacterFormKind;
  disabled?: boolean;
};

const SECTIONS = CHARACTER_DRAFT_FORM_SCHEMA.profile.sections.filter(
  (section) => !section.hideInProfileSection,
);

/** The long texts of the character's persona, each in its own collapsible group. */
export const DraftProfileSection = memo(function DraftProfileSection({
  profile,
  form,
  entryContext,
  disabled = false,
}: DraftProfileSectionProps) {
  return SECTIONS.map((section) => (
    <ProfileText
      key={section.key}
      section={section}
      value={readText(profile, section.key)}
      form={form}
      entryContext={entryContext}
      disabled={disabled}
    />
  ));
});

function readText(profile: unknown, key: CharacterProfileSectionDef['key']): string {
  const text = isPlainObject(profile) ? profile[key] : '';
  return typeof text === 'string' ? text : '';
}

type ProfileTextProps = {
  section: CharacterProfileSectionDef;
  value: string;
  form: CharacterForm;
  entryContext: CharacterFormKind;
  disabled: boolean;
};

/** A `memo` component, so that typing in one text doesn't re-render the others. */
const ProfileText = memo(function ProfileText({
  section,
  value,
  form,
  entryContext,
  disabled,
}: ProfileTextProps) {
  const [isOpen, setIsOpen] = useState(section.defaultExpanded ?? false);
  const scene = CreationAiTextExpand.sceneForCharacterProfileSection(section.key);
  return (
    <DraftSectionGroup
      title={section.title}
      {...resolveSectionTitleExtras(entryContext, section)}
      expanded={isOpen}
      onToggle={() => setIsOpen(!isOpen)}
    >
      {scene && (
        <CreationAiFormTextArea
          value={value}
          onChangeText={(text) => form.patchDraft({ profile: { [section.key]: text } })}
          placeholder={section.placeholder}
          maxLength={CHARACTER_LIMITS.PROFILE_SECTION_MAX_LEN}
          fullscreenTitle={section.title}
          scene={scene}
          getExpandContext={() => CreationAiTextExpand.buildDraftContext(form.flushDraft())}
          // Doesn't use the rendered text, because the page may have closed before the AI responds.
          getDraftText={() => readText(form.getDraft().profile, section.key)}
          expandTrackName={`AI扩写${section.title}`}
          editable={!disabled}
          accessibilityLabel={`人格档案内容-${section.key}`}
        />
      )}
    </DraftSectionGroup>
  );
});
