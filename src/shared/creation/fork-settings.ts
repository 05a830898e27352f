import { AgentMode } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { normalizeDraft } from './normalize-draft';
import { resolveSkitCharacterCard } from './skit/cards';
import { agentUserIdOf } from './skit/cast';
import { createEmptyDraft } from './skit/profile';
import type {
  CharacterDraft,
  CreationDraft,
  SkitCastSlot,
  SkitCastSourceItem,
  SkitDraft,
} from './types';

export type CharacterForkSettings = Pick<
  CharacterDraft,
  'userFields' | 'relationship' | 'profile' | 'voice'
>;
export type SkitForkSettings = Pick<SkitDraft, 'userFields' | 'profile' | 'voice'>;

/** The settings that users may change in their own copy of a work. */
export type ForkSettings = CharacterForkSettings | SkitForkSettings;

export type ForkCustomSettingsResponse = {
  settings: ForkSettings;
  /** The copy's name. */
  nickname: string;
  agent_mode: AgentMode;
};

export function toForkSettings(draft: SkitDraft): SkitForkSettings;
export function toForkSettings(draft: CharacterForkSettings): CharacterForkSettings;
export function toForkSettings(draft: CreationDraft): ForkSettings;
export function toForkSettings(draft: CreationDraft | CharacterForkSettings): ForkSettings {
  const { userFields, profile, voice } = draft;
  const relationship = 'relationship' in draft ? draft.relationship : undefined;
  return { userFields, relationship, profile, voice: voice ?? null } as ForkSettings;
}

/** Returns a complete draft to show and edit. */
export function toCharacterForkDraft(settings: Partial<CharacterForkSettings>): CharacterDraft {
  return normalizeDraft({ ...CHARACTER_DRAFT_DEFAULT, ...settings });
}

/**
 * Returns a complete draft without the cast's ownership flags. They depend on the viewer, so the
 * app requests them separately.
 */
export function toSkitForkDraft(settings: SkitForkSettings): SkitDraft {
  return mapCast(normalizeDraft({ ...createEmptyDraft(), ...settings }), withoutOwnership);
}

/**
 * Converts the server's settings to the form in which an editor sends them, so that both can be
 * compared.
 */
export function readForkSettings({
  settings,
  agent_mode,
}: ForkCustomSettingsResponse): ForkSettings {
  return toForkSettings(
    agent_mode === AgentMode.Skit
      ? toSkitForkDraft(settings as SkitForkSettings)
      : toCharacterForkDraft(settings as CharacterForkSettings),
  );
}

/**
 * Updates the cards and ownership flags of the cast. Members keep their names and introductions.
 */
export function refreshCastCards(
  draft: SkitDraft,
  sources: readonly SkitCastSourceItem[],
): SkitDraft {
  const sourceById = new Map(sources.map((source) => [String(source.agent_user_id), source]));
  return mapCast(draft, (slot) => {
    const source = sourceById.get(agentUserIdOf(slot) ?? '');
    const refreshed = {
      ...withoutOwnership(slot),
      card: resolveSkitCharacterCard(slot.card, source?.card),
    };
    return source?.is_owned_blueprint === true
      ? { ...refreshed, is_owned_blueprint: true }
      : refreshed;
  });
}

function withoutOwnership({ is_owned_blueprint: _, ...slot }: SkitCastSlot): SkitCastSlot {
  return slot;
}

function mapCast(draft: SkitDraft, change: (slot: SkitCastSlot) => SkitCastSlot): SkitDraft {
  const { profile } = draft;
  return { ...draft, profile: { ...profile, characters: profile.characters.map(change) } };
}
