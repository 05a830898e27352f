import { safeJsonParse } from '@/shared/util/json';
import type { ValueOf } from '@/shared/util/types';
import { isPlainObject } from '@/shared/util/values';

export const ChatSessionMode = { Minichat: 'minichat', Skit: 'skit' } as const;
export type ChatSessionMode = ValueOf<typeof ChatSessionMode>;

export const AgentMode = { Character: 'character', Skit: 'skit' } as const;
export type AgentMode = ValueOf<typeof AgentMode>;

export const AgentRole = {
  Default: 'default',
  Tester: 'tester',
  CreationHelper: 'creation_helper',
} as const;
export type AgentRole = ValueOf<typeof AgentRole>;

export const AgentAccessPermit = { Public: 'public', Private: 'private' } as const;
export type AgentAccessPermit = ValueOf<typeof AgentAccessPermit>;

export const ChatNameBadgeKey = { CreationHelper: 'creation-helper' } as const;
export type ChatNameBadgeKey = ValueOf<typeof ChatNameBadgeKey>;

/** The counterpart's current activity. */
export const RealtimeStatus = { Typing: 'typing', Executing: 'executing' } as const;
export type RealtimeStatus = ValueOf<typeof RealtimeStatus>;

/**
 * The voice that reads the lines of characters without a voice. If unset, these lines stay silent.
 */
export const VoiceFallback = { Narrator: 'narrator' } as const;
export type VoiceFallback = ValueOf<typeof VoiceFallback>;

export const ProfileGoalStatus = { InProgress: 'in_progress', Done: 'done' } as const;
export type ProfileGoalStatus = ValueOf<typeof ProfileGoalStatus>;

export const SkitCharacterType = { Player: 'player', Npc: 'npc' } as const;
export type SkitCharacterType = ValueOf<typeof SkitCharacterType>;

export const SkitPov = {
  First: 'first_person',
  Second: 'second_person',
  Observer: 'observer_view',
} as const;
export type SkitPov = ValueOf<typeof SkitPov>;

/** How explicit AI writing may be. */
export const ContentScale = { Teen16: '16+', Restricted: '限制级' } as const;
export type ContentScale = ValueOf<typeof ContentScale>;

export const CONTENT_SCALE_LABELS: Record<ContentScale, string> = {
  '16+': '常规',
  限制级: '无限制',
};
export const CONTENT_SCALE_UI_OPTIONS: readonly ContentScale[] = [
  ContentScale.Teen16,
  ContentScale.Restricted,
];
export const DEFAULT_CONTENT_SCALE = ContentScale.Teen16;
/** A value that earlier versions stored. It counts as the default. */
export const LEGACY_CONTENT_SCALE_ALL_AGES = '全年龄';

export const MediaType = { Image: 'image', Video: 'video', Audio: 'audio' } as const;
export type MediaType = ValueOf<typeof MediaType>;

export const MediaSceneType = {
  Standing: 'standing',
  Background: 'background',
  Sticker: 'sticker',
  Skit: 'skit',
  MiniPhone: 'mini_phone',
} as const;
export type MediaSceneType = ValueOf<typeof MediaSceneType>;

export const MediaCreatedFrom = { Ai: 'ai', Upload: 'upload', Admin: 'admin' } as const;
export type MediaCreatedFrom = ValueOf<typeof MediaCreatedFrom>;

export const AgentStyle = { Real: 'real', Anime: 'anime' } as const;
export type AgentStyle = ValueOf<typeof AgentStyle>;

export const DiyAppearanceKind = {
  ChatBackground: 'chat_background',
  MomentsCover: 'moments_cover',
} as const;
export type DiyAppearanceKind = ValueOf<typeof DiyAppearanceKind>;

/** Replaces a missing sticker address. It can't be loaded, so the sticker is shown as failed. */
export const STICKER_BROKEN_PLACEHOLDER_URL = '__sticker-unresolved__';
export const STICKER_TOKEN_PREFIX = 'STICKER-';

export function defaultSessionModeForPeerAgentMode(
  agentMode: AgentMode | null | undefined,
): ChatSessionMode {
  return agentMode === AgentMode.Skit ? ChatSessionMode.Skit : ChatSessionMode.Minichat;
}

export function chatSessionListItemMatchesTabFilter(
  { sessionMode, agentMode }: { sessionMode: ChatSessionMode; agentMode?: AgentMode | null },
  tab: AgentMode,
): boolean {
  switch (tab) {
    case AgentMode.Skit:
      return sessionMode === ChatSessionMode.Skit;
    case AgentMode.Character:
      return sessionMode === ChatSessionMode.Minichat && agentMode === AgentMode.Character;
    default:
      return false;
  }
}

/**
 * Whether the session belongs to the list for `agentMode`. The list without a mode contains all
 * sessions.
 */
export function isInSessionList(
  session: { sessionMode: ChatSessionMode; agentMode?: AgentMode | null },
  agentMode: AgentMode | undefined,
): boolean {
  return !agentMode || chatSessionListItemMatchesTabFilter(session, agentMode);
}

export function isContentScale(value: unknown): value is ContentScale {
  return value === ContentScale.Teen16 || value === ContentScale.Restricted;
}

export function normalizeContentScale(value: unknown): ContentScale {
  return isContentScale(value) ? value : DEFAULT_CONTENT_SCALE;
}

export function resolveEffectiveContentScale(
  value: unknown,
  restrictedAllowed: boolean,
): ContentScale {
  return restrictedAllowed ? normalizeContentScale(value) : ContentScale.Teen16;
}

/** Returns the stored value without validation. Use `normalizeContentScale` to validate it. */
export function readProfileContentScale(profile: unknown): unknown {
  const parsed = safeJsonParse<unknown>(profile);
  const writeStyle = isPlainObject(parsed) ? parsed.write_style : undefined;
  return isPlainObject(writeStyle) ? writeStyle.content_scale : undefined;
}

export function patchProfileContentScale<T extends { write_style?: object | null }>(
  profile: T,
  contentScale: ContentScale,
): T {
  return { ...profile, write_style: { ...profile.write_style, content_scale: contentScale } };
}

export function formatStickerToken(stickerId: number | string): string {
  return `${STICKER_TOKEN_PREFIX}${stickerId}`;
}

/** Returns the sticker's id, or null if the text isn't a sticker token. */
export function parseStickerToken(text: string): string | null {
  return /^STICKER-(\d+)$/.exec(text.trim())?.[1] ?? null;
}
