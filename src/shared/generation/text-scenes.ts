import type { ValueOf } from '@/shared/util/types';

/** The texts that the AI can write or expand for the user. */
export const AiGenerateTextScene = {
  PortraitDesc: 'portrait_desc',
  BackgroundDesc: 'background_desc',
  CharacterIdea: 'character_idea',
  SkitIdea: 'skit_idea',
  SkitBible: 'skit_bible',
  SkitIntroduction: 'skit_introduction',
  SkitCreatorNote: 'skit_creator_note',
  SkitOutputSettings: 'skit_output_settings',
  SkitSampleDialogue: 'skit_sample_dialogue',
  CharacterPersonality: 'character_personality',
  CharacterExpression: 'character_expression',
  CharacterAppearance: 'character_appearance',
  CharacterOther: 'character_other',
} as const;
export type AiGenerateTextScene = ValueOf<typeof AiGenerateTextScene>;

export const AI_GENERATE_TEXT_SCENES: readonly AiGenerateTextScene[] =
  Object.values(AiGenerateTextScene);

export function isAiGenerateTextScene(value: unknown): value is AiGenerateTextScene {
  return AI_GENERATE_TEXT_SCENES.some((scene) => scene === value);
}
