import { AgentMode } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { fillEmpty, optional, PROLOGUE_MODEL } from './fill-empty';
import { createSkitCharacterCard } from './skit/cards';
import { createEmptyDraft } from './skit/profile';
import type { CreationDraft, SkitCharacterCard } from './types';

const CARD_MODEL = createSkitCharacterCard();
/** Turns numbers into strings, because saved drafts are compared with the text that was sent. */
const readId = (id: unknown) => (typeof id === 'number' ? String(id) : id);
export const CAST_MODEL = [{ card: CARD_MODEL, agent_user_id: readId }];
export const CHAPTERS_MODEL = [{ title: '', content: '', success_condition: '' }];

const { mode, userFields, relationship, profile } = CHARACTER_DRAFT_DEFAULT;
const CHARACTER_MODEL = {
  mode,
  userFields: { ...userFields, intro_images: [''] },
  relationship: { ...relationship, stage: '', thresholds: {} },
  profile: { ...profile, 已完成目标: optional([{}]), write_style: {} },
  prologue: optional(PROLOGUE_MODEL),
  minichat_prologue: optional(PROLOGUE_MODEL),
};

const EMPTY_SKIT = createEmptyDraft();
const SKIT_MODEL = {
  ...EMPTY_SKIT,
  userFields: { ...EMPTY_SKIT.userFields, intro_images: [''], chat_backgrounds: [''] },
  content_tag_ids: [''],
  prologue: PROLOGUE_MODEL,
  profile: {
    write_style: {},
    idea: EMPTY_SKIT.profile.idea,
    characters: CAST_MODEL,
    bible: '',
    plot_chapters: CHAPTERS_MODEL,
  },
};

/** Fills the required fields that the server omitted or sent as null. */
export function normalizeDraft<Draft extends CreationDraft>(draft: Draft): Draft {
  return fillEmpty(draft, draft.mode === AgentMode.Skit ? SKIT_MODEL : CHARACTER_MODEL);
}

export function normalizeCard(card: SkitCharacterCard): SkitCharacterCard {
  return fillEmpty(card, CARD_MODEL);
}
