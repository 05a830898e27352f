import { VOICE_MATERIAL_GENDER_OPTIONS, type VoiceMaterial } from '@/shared/speech/voice-material';

/** What a row tells about a voice: who speaks, and how. */
export function getVoiceDisplayTags({
  gender,
  age_group,
  tags,
}: Pick<VoiceMaterial, 'gender' | 'age_group' | 'tags'>): string[] {
  const genderLabel = VOICE_MATERIAL_GENDER_OPTIONS.find(({ value }) => value === gender)?.label;
  return [...new Set([genderLabel, age_group, ...(tags ?? [])])].filter((tag) => !!tag) as string[];
}
