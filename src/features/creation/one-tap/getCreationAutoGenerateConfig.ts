import { AgentMode } from '@/shared/chat/sessions';
import { CharacterDraftHelper } from '@/shared/creation/character-draft';
import {
  CharacterMeaningfulContentScene,
  hasCharacterMeaningfulContent,
  hasSkitMeaningfulContent,
} from '@/shared/creation/meaningful-content';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CharacterDraft, SkitDraft } from '@/shared/creation/types';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import type { CreationGenerateFromIdeaRequest } from './api';
import type { Drafts, GeneratedSetups } from './types';

export type CreationAutoGenerateConfig<Mode extends AgentMode = AgentMode> = {
  placeholder: string;
  quotaKind: AiGenerateMediaKind;
  expandScene: AiGenerateTextScene;
  getIdeaText: (draft: Drafts[Mode]) => string;
  setIdeaText: (draft: Drafts[Mode], text: string) => Drafts[Mode];
  hasMeaningfulContent: (draft: Drafts[Mode]) => boolean;
  /** Returns the parts of the draft that are sent to the AI. */
  buildExistingSnapshot: (draft: Drafts[Mode]) => object;
  /** Returns the parts of the draft that the AI's result replaces. */
  pickReplacedParts: (draft: Drafts[Mode]) => object;
  applyGenerated: (draft: Drafts[Mode], response: GeneratedSetups[Mode]) => Drafts[Mode];
  /** Whether the response has all required parts. */
  isComplete: (response: Partial<GeneratedSetups[Mode]>) => boolean;
  buildGenerateExtras?: (draft: Drafts[Mode]) => Pick<CreationGenerateFromIdeaRequest, 'pov'>;
};

function buildCharacterSnapshot({
  userFields: { nickname, gender, introduction },
  relationship,
  profile,
  prologue,
}: CharacterDraft) {
  return { userFields: { nickname, gender, introduction }, relationship, profile, prologue };
}

function buildSkitSnapshot(draft: SkitDraft) {
  const { characters, bible, sample_dialogue, plot_chapters } = SkitDraftHelper.getProfile(draft);
  const { nickname, introduction: description } = draft.userFields;
  const { prologue } = draft;
  return { characters, bible, description, nickname, sample_dialogue, plot_chapters, prologue };
}

const CONFIGS: { [Mode in AgentMode]: CreationAutoGenerateConfig<Mode> } = {
  [AgentMode.Character]: {
    placeholder: '角色性格、外貌、聊天风格等设定，或知名IP参考。可留空随机',
    quotaKind: AiGenerateMediaKind.Character,
    expandScene: AiGenerateTextScene.CharacterIdea,
    getIdeaText: () => '',
    setIdeaText: (draft) => draft,
    hasMeaningfulContent: (draft) =>
      hasCharacterMeaningfulContent(draft, { scene: CharacterMeaningfulContentScene.AutoGenerate }),
    buildExistingSnapshot: buildCharacterSnapshot,
    pickReplacedParts: buildCharacterSnapshot,
    applyGenerated: CharacterDraftHelper.applyGenerateResult,
    isComplete: ({ userFields, relationship, profile }) =>
      Boolean(userFields && relationship && profile),
  },
  [AgentMode.Skit]: {
    placeholder: '写下想要什么样的故事，有哪些角色…可留空随机',
    quotaKind: AiGenerateMediaKind.Skit,
    expandScene: AiGenerateTextScene.SkitIdea,
    getIdeaText: (draft) => SkitDraftHelper.getProfile(draft).idea.text,
    setIdeaText: SkitDraftHelper.setIdeaText,
    hasMeaningfulContent: hasSkitMeaningfulContent,
    buildExistingSnapshot: buildSkitSnapshot,
    pickReplacedParts: (draft) => ({
      ...buildSkitSnapshot(draft),
      output_settings: SkitDraftHelper.getProfile(draft).output_settings,
    }),
    applyGenerated: SkitDraftHelper.applyGenerateSetupResult,
    isComplete: ({ characters, plot_chapters }) => Boolean(characters && plot_chapters),
    buildGenerateExtras: (draft) => ({ pov: SkitDraftHelper.getProfile(draft).write_style.pov }),
  },
};

export function getCreationAutoGenerateConfig<Mode extends AgentMode>(
  mode: Mode,
): CreationAutoGenerateConfig<Mode> {
  return CONFIGS[mode];
}
