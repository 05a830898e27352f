import { VOICE_MATERIAL_GENDER_OPTIONS, type VoiceMaterial } from '@/shared/speech/voice-material';

/** Returns the gender, the age group and the tags of a voice without duplicates. */
export function getVoiceDisplayTags({
  gender,
  age_group,
  tags,
}: Pick<VoiceMaterial, 'gender' | 'age_group' | 'tags'>): string[] {
  const genderLabel = VOICE_MATERIAL_GENDER_OPTIONS.find(({ value }) => value === gender)?.label;
  return [...new Set([genderLabel, age_group, ...(tags ?? [])])].filter((tag) => !!tag) as string[];
}
