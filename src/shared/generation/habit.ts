import { SkitInputType } from '@/shared/chat/message-content';
import { type ContentScale, normalizeContentScale } from '@/shared/chat/sessions';
import { divide, roundHalfUp } from '@/shared/energy/decimal';
import { presentFields } from '@/shared/util/present-fields';
import type { ValueOf } from '@/shared/util/types';
import {
  isPlainObject,
  toBooleanOrUndefined,
  toFiniteNumberOrNull,
  toPlainObjectOrUndefined,
  toTrimmedStringOrUndefined,
} from '@/shared/util/values';
import { getArtStyleById } from './art-styles';
import { type GenerateMediaPrefs, normalizeGenerateMediaPrefs } from './media-prefs';

export const UserHabitTypewriterSpeed = {
  Normal: 'normal',
  Fast: 'fast',
  Instant: 'instant',
} as const;
export type UserHabitTypewriterSpeed = ValueOf<typeof UserHabitTypewriterSpeed>;

export const SkitOutputLength = { Standard: 'standard', More: 'more', Extra: 'extra' } as const;
export type SkitOutputLength = ValueOf<typeof SkitOutputLength>;

export const DEFAULT_SKIT_OUTPUT_LENGTH = SkitOutputLength.Standard;
export const SKIT_OUTPUT_LENGTH_UI_OPTIONS: readonly SkitOutputLength[] =
  Object.values(SkitOutputLength);

export const SKIT_OUTPUT_LENGTH_LABELS: Record<SkitOutputLength, string> = {
  [SkitOutputLength.Standard]: '标准',
  [SkitOutputLength.More]: '较长',
  [SkitOutputLength.Extra]: '超长',
};

/** The intended length of a story section in characters. */
export const SKIT_OUTPUT_LENGTH_BOUNDS: Record<SkitOutputLength, { min: number; max: number }> = {
  [SkitOutputLength.Standard]: { min: 20, max: 200 },
  [SkitOutputLength.More]: { min: 300, max: 1000 },
  [SkitOutputLength.Extra]: { min: 800, max: 2000 },
};

export const MediaPromptFrameworkScene = {
  SkitSection: 'skit_section',
  ChatTake: 'chat_take',
} as const;
export type MediaPromptFrameworkScene = ValueOf<typeof MediaPromptFrameworkScene>;

export const AgentFeatureId = {
  AiActivity: 'ai_activity',
  LifeRefresh: 'ai_life_refresh',
} as const;
export type AgentFeatureId = ValueOf<typeof AgentFeatureId>;

export const AGENT_ACTIVITY_POST_INTERVAL_OPTIONS = [1, 3, 8] as const;
export type AgentActivityIntervalDays = (typeof AGENT_ACTIVITY_POST_INTERVAL_OPTIONS)[number];

export type AgentActivityFrequencyOption = {
  label: string;
  internalDays: AgentActivityIntervalDays;
};
export const AGENT_ACTIVITY_FREQUENCY_OPTIONS: readonly AgentActivityFrequencyOption[] = [
  { label: '高频', internalDays: 1 },
  { label: '正常', internalDays: 3 },
  { label: '低频', internalDays: 8 },
];

export const AGENT_ACTIVITY_ESTIMATED_ENERGY_PER_RUN = 40;
export const DEFAULT_AGENT_FEATURE_INACTIVE_DAYS = 7;

export type GenerateChatPrefs = {
  /** Empty for the system default model. */
  model_row_id: string;
  temperature?: number;
  maxTokens?: number;
  thinking?: boolean;
};

export type AiActivityHabit = {
  enabled: boolean;
  post_interval_days: AgentActivityIntervalDays | null;
};
export type AiToggleHabit = { enabled: boolean };

export type UserHabitRecord = {
  typewriter_speed: UserHabitTypewriterSpeed;
  speech_autoplay_enabled: boolean;
  auto_expand_inspiration: boolean;
  composer_mode: SkitInputType;
  output_length: SkitOutputLength;
  content_scale: ContentScale;
  generate_chat: GenerateChatPrefs;
  ai_activity: AiActivityHabit;
  ai_life_refresh: AiToggleHabit;
  /** Empty for the system default. */
  art_style_id: string;
  /** A scene without an entry uses its default framework. */
  prompt_framework_ids: Partial<Record<MediaPromptFrameworkScene, string>>;
  creation_art_style_id: string;
  generate_media: GenerateMediaPrefs;
};

export type UserHabitPartial = Partial<Omit<UserHabitRecord, 'ai_activity' | 'ai_life_refresh'>> & {
  ai_activity?: Partial<AiActivityHabit>;
  ai_life_refresh?: Partial<AiToggleHabit>;
};

export function createDefaultGenerateChat(): GenerateChatPrefs {
  return { model_row_id: '' };
}

export function createDefaultUserHabitAgentFeatures(): Pick<
  UserHabitRecord,
  'ai_activity' | 'ai_life_refresh'
> {
  return {
    ai_activity: { enabled: true, post_interval_days: 3 },
    ai_life_refresh: { enabled: true },
  };
}

export function createDefaultUserHabit(): UserHabitRecord {
  return normalizeUserHabit({});
}

export function isSkitOutputLength(value: unknown): value is SkitOutputLength {
  return SKIT_OUTPUT_LENGTH_UI_OPTIONS.some((length) => length === value);
}

export function normalizeAgentActivityIntervalDays(
  value: unknown,
): AgentActivityIntervalDays | null {
  if (value === 5) return 8; // an interval that is no longer offered
  return AGENT_ACTIVITY_POST_INTERVAL_OPTIONS.find((days) => days === value) ?? null;
}

function normalizeTypewriterSpeed(value: unknown): UserHabitTypewriterSpeed {
  const speeds = Object.values(UserHabitTypewriterSpeed);
  return speeds.find((speed) => speed === value) ?? UserHabitTypewriterSpeed.Normal;
}

function normalizeGenerateChat(value: unknown): GenerateChatPrefs {
  const stored = toPlainObjectOrUndefined(value);
  if (!stored) return createDefaultGenerateChat();
  return presentFields({
    model_row_id: toTrimmedStringOrUndefined(stored.model_row_id) ?? '',
    temperature: toFiniteNumberOrNull(stored.temperature) ?? undefined,
    maxTokens: toFiniteNumberOrNull(stored.maxTokens) ?? undefined,
    thinking: toBooleanOrUndefined(stored.thinking),
  });
}

function normalizeAiActivity(value: unknown): AiActivityHabit {
  const stored = toPlainObjectOrUndefined(value);
  if (!stored) return createDefaultUserHabitAgentFeatures().ai_activity;
  return {
    enabled: Boolean(stored.enabled),
    post_interval_days: normalizeAgentActivityIntervalDays(stored.post_interval_days),
  };
}

function normalizeAiToggle(value: unknown): AiToggleHabit {
  const stored = toPlainObjectOrUndefined(value);
  return { enabled: stored ? Boolean(stored.enabled) : true };
}

function normalizeArtStyleId(value: unknown): string {
  return getArtStyleById(toTrimmedStringOrUndefined(value) ?? '')?.id ?? '';
}

function normalizePromptFrameworkIds(value: unknown): UserHabitRecord['prompt_framework_ids'] {
  if (value === undefined || value === null) return {};
  if (!isPlainObject(value)) throw new Error('prompt_framework_ids 必须是对象');
  const chosen: UserHabitRecord['prompt_framework_ids'] = {};
  for (const scene of Object.values(MediaPromptFrameworkScene)) {
    const id = value[scene] ?? '';
    if (typeof id !== 'string') throw new Error(`提示词框架 id 必须是字符串：${scene}`);
    if (id.trim() !== '') chosen[scene] = id.trim();
  }
  return chosen;
}

/** Throws only if `prompt_framework_ids` is malformed. Replaces or drops other invalid values. */
export function normalizeUserHabit(value: unknown): UserHabitRecord {
  const stored = toPlainObjectOrUndefined(value) ?? {};
  return {
    typewriter_speed: normalizeTypewriterSpeed(stored.typewriter_speed),
    speech_autoplay_enabled: stored.speech_autoplay_enabled === true,
    auto_expand_inspiration: stored.auto_expand_inspiration === true,
    composer_mode:
      stored.composer_mode === SkitInputType.Direction
        ? SkitInputType.Direction
        : SkitInputType.Dialogue,
    output_length: isSkitOutputLength(stored.output_length)
      ? stored.output_length
      : DEFAULT_SKIT_OUTPUT_LENGTH,
    content_scale: normalizeContentScale(stored.content_scale),
    generate_chat: normalizeGenerateChat(stored.generate_chat),
    ai_activity: normalizeAiActivity(stored.ai_activity),
    ai_life_refresh: normalizeAiToggle(stored.ai_life_refresh),
    art_style_id: normalizeArtStyleId(stored.art_style_id),
    prompt_framework_ids: normalizePromptFrameworkIds(stored.prompt_framework_ids),
    creation_art_style_id: normalizeArtStyleId(stored.creation_art_style_id),
    generate_media: normalizeGenerateMediaPrefs(stored.generate_media),
  };
}

/**
 * Like `normalizeUserHabit`, but drops malformed `prompt_framework_ids` instead of throwing,
 * because they must not prevent sign-in.
 */
export function readUserHabit(value: unknown): UserHabitRecord {
  try {
    return normalizeUserHabit(value);
  } catch {
    return normalizeUserHabit({ ...toPlainObjectOrUndefined(value), prompt_framework_ids: {} });
  }
}

export function mergeUserHabitPartial(
  habit: UserHabitRecord,
  partial: UserHabitPartial,
): UserHabitRecord {
  return normalizeUserHabit({
    ...habit,
    // Requests omit undefined fields, so the server keeps their stored values. This merge keeps
    // them as well.
    ...presentFields(partial),
    ai_activity: { ...habit.ai_activity, ...presentFields(partial.ai_activity ?? {}) },
    ai_life_refresh: { ...habit.ai_life_refresh, ...presentFields(partial.ai_life_refresh ?? {}) },
  });
}

/** Estimates how much energy the activity of `friendCount` characters costs per day. */
export function estimateAgentActivityDailyEnergy(
  friendCount: number,
  intervalDays: number,
): number {
  if (friendCount <= 0 || intervalDays <= 0) return 0;
  return roundHalfUp(
    divide(friendCount * AGENT_ACTIVITY_ESTIMATED_ENERGY_PER_RUN, intervalDays),
    0,
  );
}
