import { type ComponentProps, memo, type ReactNode, useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BgmSection } from '@/features/creation/opening-scene/BgmSection';
import { InspirationChoicesSection } from '@/features/creation/opening-scene/InspirationChoicesSection';
import { IntroVideoPlaceholderSection } from '@/features/creation/opening-scene/IntroVideoPlaceholderSection';
import { PrologueContentsEditor } from '@/features/creation/opening-scene/PrologueContentsEditor';
import { CreationPublicReleaseSwitch } from '@/features/creation/tags/CreationPublicReleaseSwitch';
import { CreationTagConfig } from '@/features/creation/tags/CreationTagConfig';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { DraftSectionGroup } from '@/features/creation-kit/form/DraftSectionGroup';
import { CreationVoiceSection } from '@/features/voice/picker/CreationVoiceSection';
import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { CreationAiSourceText } from '@/shared/creation/ai-source-text';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  CharacterFormKind,
  resolveTitleMark,
} from '@/shared/creation/form-schema';
import type { CharacterDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { useTheme } from '@/ui/theme/useTheme';
import { AgeSection } from '../details/AgeSection';
import { CharacterStandingSection } from '../details/CharacterStandingSection';
import { DraftProfileSection } from '../profile/DraftProfileSection';
import { DraftRelationshipSection } from '../relationship/DraftRelationshipSection';
import { CreationStickerPicker } from '../stickers/CreationStickerPicker';
import { DraftUserFieldsSection } from '../user-fields/DraftUserFieldsSection';
import type { CharacterForm } from './useCharacterForm';
import { useDraftChanges } from './useDraftChanges';

type CharacterCreateFormProps = {
  form: CharacterForm;
  draft: CharacterDraft;
  /** Changes when the whole draft is replaced. */
  draftRevision: number;
  unsavedLine: ReactNode;
  /** Shows only the fields that users can change in their own copy of a character. */
  isFork?: boolean;
  entryContext?: CharacterFormKind;
  /** Makes the form read-only, for example during a publish. It can still be scrolled. */
  disabled?: boolean;
  release?: { isPublic: boolean; onToggle: (isPublic: boolean) => void };
  nicknameTitleTrailing?: ReactNode;
};

/** The character form, independent of where the draft is stored. */
export function CharacterCreateForm({
  form,
  draft,
  draftRevision,
  unsavedLine,
  isFork = false,
  entryContext = CharacterFormKind.Default,
  disabled = false,
  release,
  nicknameTitleTrailing,
}: CharacterCreateFormProps) {
  const { patchDraft, flushDraft } = form;
  const changes = useDraftChanges(form);
  const { nickname } = draft.userFields;
  const getAiSourceDraft = useCallback(
    () => CreationAiSourceText.fromDraft(flushDraft()),
    [flushDraft],
  );
  const speakerNames = useMemo(() => (trimText(nickname) ? [nickname] : []), [nickname]);
  const follow = draft.follow_prologue !== false;
  const minichatContents = draft.minichat_prologue?.contents;
  const minichat = useMemo(
    () => ({
      contents: minichatContents,
      onChange: changes.setMinichatContents,
      follow,
      onFollowChange: changes.toggleFollow,
      titleMark: resolveTitleMark(entryContext, 'prologue'),
    }),
    [minichatContents, follow, entryContext, changes],
  );

  const { sticker_media_ids } = draft;
  // Older drafts store the ids as numbers.
  const stickerIds = useMemo(
    () => (sticker_media_ids ?? []).map(trimText).filter(Boolean),
    [sticker_media_ids],
  );

  const voice = (
    <VoiceSection
      value={draft.voice}
      onChange={changes.setVoice}
      onClear={changes.clearVoice}
      disabled={disabled}
    />
  );

  return (
    <KeyboardAwareScrollViewExt
      style={creationFormSharedStyles.scroll}
      contentContainerStyle={styles.content}
    >
      <View style={[creationFormSharedStyles.scrollContent, disabled && styles.untouchable]}>
        {unsavedLine}
        <CharacterStandingSection
          userFields={draft.userFields}
          onPatchDraft={patchDraft}
          getAiSourceDraft={getAiSourceDraft}
          disabled={disabled}
        />
        <DraftUserFieldsSection
          form={form}
          userFields={draft.userFields}
          draftRevision={draftRevision}
          creationNickname={trimText(nickname) || null}
          hideImageFields
          hideIntroductionField={isFork}
          entryContext={entryContext}
          disabled={disabled}
          nicknameTitleTrailing={nicknameTitleTrailing}
        />
        <AgeSection age={draft.profile?.年龄} onPatchDraft={patchDraft} disabled={disabled} />
        <DraftProfileSection
          profile={draft.profile}
          form={form}
          entryContext={entryContext}
          disabled={disabled}
        />
        <RelationshipGroup
          entryContext={entryContext}
          draftRevision={draftRevision}
          relationship={draft.relationship}
          onPatchDraft={patchDraft}
          disabled={disabled}
        />
        {isFork ? (
          voice
        ) : (
          <>
            <Divider />
            {voice}
            <PrologueContentsEditor
              contents={draft.prologue?.contents}
              onChange={changes.setStoryContents}
              speakerNames={speakerNames}
              getAiSourceDraft={getAiSourceDraft}
              minichat={minichat}
              disabled={disabled}
            />
            <InspirationChoicesSection
              directionChoices={draft.prologue?.direction_choices}
              dialogueChoices={draft.prologue?.dialogue_choices}
              onChange={changes.setChoices}
              disabled={disabled}
            />
            {!UNSUPPORT_FEATURES.CREATION.INTRO_VIDEO && (
              <IntroVideoPlaceholderSection
                introVideoUri={draft.userFields.intro_videos?.[0]}
                disabled={disabled}
              />
            )}
            <CreationStickerPicker
              selectedMediaIds={stickerIds}
              onSelectedMediaIdsChange={changes.changeStickerIds}
              titleMark={resolveTitleMark(entryContext, 'stickers')}
              disabled={disabled}
            />
            {!UNSUPPORT_FEATURES.CREATION.BGM && <BgmSection disabled={disabled} />}
            <CreationTagConfig
              // Characters use the same tags as stories.
              mode={AgentMode.Skit}
              selectedTagIds={draft.content_tag_ids ?? NO_IDS}
              onSelectedTagIdsChange={changes.setTagIds}
              requireMinCount={release?.isPublic ?? false}
              disabled={disabled}
            />
            {release && (
              <CreationPublicReleaseSwitch
                {...release}
                showTip
                trackName="切换角色公开发布"
                disabled={disabled}
              />
            )}
          </>
        )}
      </View>
    </KeyboardAwareScrollViewExt>
  );
}

const NO_IDS: string[] = [];

const VoiceSection = memo(CreationVoiceSection);

type RelationshipGroupProps = ComponentProps<typeof DraftRelationshipSection> & {
  entryContext: CharacterFormKind;
  draftRevision: number;
};

const RelationshipGroup = memo(function RelationshipGroup({
  entryContext,
  draftRevision,
  ...section
}: RelationshipGroupProps) {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <DraftSectionGroup
      title={CHARACTER_DRAFT_FORM_SCHEMA.relationship.sectionTitle}
      titleMark={resolveTitleMark(entryContext, 'relationship')}
      expanded={isOpen}
      onToggle={() => setIsOpen(!isOpen)}
    >
      <DraftRelationshipSection key={draftRevision} {...section} />
    </DraftSectionGroup>
  );
});

/** Separates the character's persona from its voice and opening. */
const Divider = memo(function Divider() {
  const { colors } = useTheme();
  const line = <View style={[styles.line, { backgroundColor: colors.outline }]} />;
  return (
    <View style={styles.divider}>
      {line}
      <View style={[styles.dot, { backgroundColor: colors.primary }]} />
      {line}
    </View>
  );
});

const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingBottom: 32 },
  untouchable: { pointerEvents: 'none' },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
  dot: { width: 4, height: 4, borderRadius: 2 },
});
