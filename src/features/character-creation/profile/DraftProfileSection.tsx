import { memo, useCallback, useState } from 'react';
import { CreationAiFormTextArea } from '@/features/creation-kit/ai/CreationAiFormTextArea';
import { useFormFlush } from '@/features/creation-kit/flush/FormFlushProvider';
import { DraftSectionGroup } from '@/features/creation-kit/form/DraftSectionGroup';
import { useNoteWork } from '@/features/creation-kit/session/NoteWorkProvider';
import {
  CreationAiTextExpand,
  type CreationAiTextExpandContext,
} from '@/shared/creation/ai-expand';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  type CharacterFormKind,
  type CharacterProfileSectionDef,
  resolveSectionTitleExtras,
} from '@/shared/creation/form-schema';
import { CHARACTER_LIMITS, type CharacterDraft } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';
import { useNewest } from '@/ui/controls/useNewest';

type SectionKey = CharacterProfileSectionDef['key'];

type DraftProfileSectionProps = {
  draft: CharacterDraft;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  entryContext: CharacterFormKind;
  disabled?: boolean;
};

const SECTIONS = CHARACTER_DRAFT_FORM_SCHEMA.profile.sections.filter(
  (section) => !section.hideInProfileSection,
);

/** The long texts that make up a character's persona, each in a group of its own. */
export const DraftProfileSection = memo(function DraftProfileSection({
  draft,
  onPatchDraft,
  entryContext,
  disabled = false,
}: DraftProfileSectionProps) {
  const [openKeys, setOpenKeys] = useState<readonly SectionKey[]>(() =>
    SECTIONS.filter((section) => section.defaultExpanded).map((section) => section.key),
  );
  const toggle = (key: SectionKey) =>
    setOpenKeys((keys) =>
      keys.includes(key) ? keys.filter((openKey) => openKey !== key) : [...keys, key],
    );
  const flush = useFormFlush();
  const newest = useNewest({ draft, flush, onPatchDraft });
  const changeSection = useCallback(
    (key: SectionKey, text: string) => newest.current.onPatchDraft({ profile: { [key]: text } }),
    [],
  );
  const getText = useCallback((key: SectionKey) => readText(newest.current.draft.profile, key), []);
  const getContext = useCallback(() => {
    const { draft, flush } = newest.current;
    return CreationAiTextExpand.buildDraftContext(flush?.flush(draft) ?? draft);
  }, []);

  return SECTIONS.map((section) => (
    <DraftSectionGroup
      key={section.key}
      title={section.title}
      {...resolveSectionTitleExtras(entryContext, section)}
      expanded={openKeys.includes(section.key)}
      onToggle={() => toggle(section.key)}
    >
      <ProfileText
        section={section}
        value={readText(draft.profile, section.key)}
        onChange={changeSection}
        getText={getText}
        getContext={getContext}
        disabled={disabled}
      />
    </DraftSectionGroup>
  ));
});

function readText(profile: unknown, key: SectionKey): string {
  const text = isPlainObject(profile) ? profile[key] : '';
  return typeof text === 'string' ? text : '';
}

type ProfileTextProps = {
  section: CharacterProfileSectionDef;
  value: string;
  onChange: (key: SectionKey, text: string) => void;
  getText: (key: SectionKey) => string;
  getContext: () => CreationAiTextExpandContext;
  disabled: boolean;
};

/** Drawn again only when its own text changes: the author types here for hours. */
const ProfileText = memo(function ProfileText({
  section,
  value,
  onChange,
  getText,
  getContext,
  disabled,
}: ProfileTextProps) {
  const noteWork = useNoteWork();
  const scene = CreationAiTextExpand.sceneForCharacterProfileSection(section.key);
  if (!scene) return null;
  return (
    <CreationAiFormTextArea
      value={value}
      onChangeText={(text) => onChange(section.key, text)}
      placeholder={section.placeholder}
      maxLength={CHARACTER_LIMITS.PROFILE_SECTION_MAX_LEN}
      fullscreenTitle={section.title}
      scene={scene}
      getExpandContext={getContext}
      noteWork={noteWork}
      getDraftText={() => getText(section.key)}
      expandTrackName={`AI扩写${section.title}`}
      editable={!disabled}
      accessibilityLabel={`人格档案内容-${section.key}`}
    />
  );
});
