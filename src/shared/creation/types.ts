import type { ChatMessageType, ContentItem } from '@/shared/chat/message-content';
import {
  RELATIONSHIP_STAGE_MAX_LEN,
  type RelationshipStageThresholds,
} from '@/shared/chat/relationship';
import type {
  AgentAccessPermit,
  AgentMode,
  ContentScale,
  ProfileGoalStatus,
  SkitCharacterType,
  SkitPov,
  VoiceFallback,
} from '@/shared/chat/sessions';
import type { ValueOf } from '@/shared/util/types';

export const UserGender = { Unknown: 0, Male: 1, Female: 2 } as const;
export type UserGender = ValueOf<typeof UserGender>;

export const CREATION_CONTENT_TAG_MIN_COUNT = 1;
export const CREATION_CONTENT_TAG_MAX_COUNT = 10;

export const CHARACTER_LIMITS = {
  /** Applies only to generated names. */
  NICKNAME_MAX_LEN: 20,
  INTRODUCTION_MAX_LEN: 1500,
  PROFILE_SECTION_MAX_LEN: 3000,
  PROFILE_SECTION_EXPAND_TARGET_MIN: 80,
  PROFILE_SECTION_EXPAND_TARGET_MAX: 320,
  RELATIONSHIP_STAGE_MAX_LEN,
  RELATIONSHIP_DESC_MAX_LEN: 2000,
  AGE_MAX_LEN: 20,
  PROLOGUE_SHOT_MAX_LEN: 1000,
} as const;

export const SKIT_PLAYER_LABEL = '玩家';
export const SKIT_PLAYER_SELF_SLOT_ID = '__player_self__';
export const SKIT_PLAYER_SELF_LABEL = '玩家自己';

export const SKIT_IDEA_MAX_LEN = 5000;
export const SKIT_BIBLE_MAX_LEN = 5000;
export const SKIT_INSPIRATION_OPTION_MAX_LEN = 80;
export const SKIT_CHARACTER_MAX_COUNT = 10;
/** The maximum number of cast members that can be picked at once or requested together. */
export const SKIT_CAST_SOURCE_MAX = SKIT_CHARACTER_MAX_COUNT;
export const SKIT_PLOT_CHAPTER_TITLE_MAX_LEN = 100;
export const SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN = 1000;
export const SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN = 50;
export const SKIT_PLOT_CHAPTER_MAX_COUNT = 20;
export const SKIT_TITLE_MAX_LEN = 20;
export const SKIT_SYNOPSIS_MAX_LEN = 5000;
export const SKIT_CREATOR_NOTE_MAX_LEN = 200;
export const SKIT_OUTPUT_SETTINGS_MAX_LEN = 2800;
export const SKIT_SAMPLE_DIALOGUE_MAX_LEN = 2800;
export const SKIT_TAG_MAX_LEN = 20;

export type VoiceEffectParams = {
  pitch: number;
  rate: number;
  volume: number;
  dialect?: string;
  instruction?: string;
  languageHints?: string[];
};

export type VoiceChoice = {
  voice_material_id: string;
  display_name?: string;
  effect_params: VoiceEffectParams;
};

/** The opening message of a chat or story. It has no id or time. */
export type AgentPrologue = {
  type: typeof ChatMessageType.UserOrAgentMessage;
  contents: ContentItem[];
  direction_choices?: string[];
  dialogue_choices?: string[];
};

export type CharacterDraftUserFields = {
  nickname: string;
  gender: UserGender;
  introduction: string;
  avatar_url: string;
  portrait_url: string;
  intro_images: string[];
  /** Only the first entry is used. */
  chat_backgrounds?: string[];
  /** Only the first entry is used. */
  intro_videos?: string[];
};

export type CharacterDraftRelationship = {
  stage: string;
  description: string;
  thresholds: RelationshipStageThresholds;
  userImpression: string;
};

export type CharacterProfileGoal = {
  desc: string;
  deadline: string | null;
  progress: number;
  status: ProfileGoalStatus;
};

export type CharacterProfileCompletedGoal = {
  category: string;
  desc: string;
  completedAt?: string | null;
};

/** Stored profiles may have other keys, which edits preserve. */
export type CharacterProfile = {
  年龄: string;
  外貌特征: string;
  性格描述: string;
  表达风格: string;
  其他: string;
  近期目标: Record<string, CharacterProfileGoal>;
  已完成目标?: CharacterProfileCompletedGoal[];
  当前生活线: string;
  write_style: { content_scale: ContentScale };
  [key: string]: unknown;
};

export type CharacterDraft = {
  mode: typeof AgentMode.Character;
  userFields: CharacterDraftUserFields;
  relationship: CharacterDraftRelationship;
  profile: CharacterProfile;
  content_tag_ids?: string[];
  access_permit?: AgentAccessPermit;
  prologue?: AgentPrologue;
  /** If true or missing, the mini phone's chat also opens with `prologue`. */
  follow_prologue?: boolean;
  minichat_prologue?: AgentPrologue;
  voice?: VoiceChoice | null;
  sticker_media_ids?: string[];
};

/** Sent with a one-tap generation if the author imported a text that was written elsewhere. */
export const CreationGenerateSource = { ThirdPartySettings: 'third_party_settings' } as const;
export type CreationGenerateSource = ValueOf<typeof CreationGenerateSource>;

/** The response of the one-tap generation for a character. */
export type CharacterGenerateResult = {
  userFields: Pick<CharacterDraftUserFields, 'nickname' | 'gender' | 'introduction'>;
  relationship: Pick<CharacterDraftRelationship, 'stage' | 'description'> & {
    thresholds?: RelationshipStageThresholds;
  };
  profile: Pick<CharacterProfile, '年龄' | '性格描述' | '表达风格' | '外貌特征'> & {
    其他?: string;
  };
  prologue?: AgentPrologue;
};

export const SKIT_CHARACTER_CARD_USER_FIELD_KEYS = [
  'nickname',
  'introduction',
  'gender',
  'portrait_url',
  'avatar_url',
] as const;

export const SKIT_CHARACTER_CARD_PROFILE_KEYS = [
  '年龄',
  '性格描述',
  '表达风格',
  '外貌特征',
] as const;

export type SkitCharacterCard = {
  userFields: Pick<CharacterDraftUserFields, (typeof SKIT_CHARACTER_CARD_USER_FIELD_KEYS)[number]>;
  profile: Record<(typeof SKIT_CHARACTER_CARD_PROFILE_KEYS)[number], string>;
  voice: VoiceChoice | null;
};

export type SkitCastSlot = {
  id: string;
  type: SkitCharacterType;
  card: SkitCharacterCard;
  /** The member's part in this story; absent when empty. */
  role?: string;
  /**
   * The character that the slot is bound to. Missing for a member that exists only in this story.
   */
  agent_user_id?: string;
  is_owned_blueprint?: boolean;
};

/** The current state of a character to which a cast member can be bound. */
export type SkitCastSourceItem = {
  /** The server may send a number. Slots store it as a string. */
  agent_user_id: string | number;
  /** Null if the server has no card to show. A cast member then keeps its card. */
  card: SkitCharacterCard | null;
  is_owned_blueprint?: boolean;
  role?: string;
};

/** A character that can join a cast. */
export type SkitCastCandidate = SkitCastSourceItem & { card: SkitCharacterCard };

export type PlotChapter = {
  id: string;
  title: string;
  content: string;
  /** The chapter's goal. Reaching it ends the chapter. May be empty. */
  success_condition: string;
};

export type SkitProfile = {
  /** If missing, cast members without their own voice stay silent. */
  voice_fallback?: VoiceFallback;
  write_style: { content_scale: ContentScale; pov: SkitPov };
  idea: { text: string };
  characters: SkitCastSlot[];
  bible: string;
  plot_chapters: PlotChapter[];
  output_settings?: string;
  sample_dialogue?: string;
};

export type SkitDraftUserFields = {
  /** The story's title. */
  nickname: string;
  /** The synopsis. */
  introduction: string;
  /** The first entry is the cover. */
  intro_images: string[];
  intro_videos: string[] | null;
  chat_backgrounds: string[];
  avatar_url?: string;
  /** Set only if the story was built from a single character. */
  portrait_url?: string;
};

export type SkitDraft = {
  mode: typeof AgentMode.Skit;
  userFields: SkitDraftUserFields;
  access_permit: AgentAccessPermit;
  content_tag_ids: string[];
  /** The narrator's voice. */
  voice: VoiceChoice | null;
  prologue: AgentPrologue;
  bgm_id: string | null;
  bgm_name: string | null;
  creator_note: string;
  profile: SkitProfile;
};

/** The response of the one-tap generation for a story. */
export type SkitGenerateSetupResult = {
  nickname: string;
  description: string;
  prologue: AgentPrologue;
  bible: string;
  sample_dialogue: string;
  characters: SkitCastSlot[];
  plot_chapters: (Omit<PlotChapter, 'id'> & { id?: string })[];
};

export type SkitStepCheckResult = { ok: true } | { ok: false; message: string };

export type CreationDraft = CharacterDraft | SkitDraft;

/** The record keys and list indexes that lead from the draft to one of its values. */
export type DraftPath = readonly (string | number)[];
