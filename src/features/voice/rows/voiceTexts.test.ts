import { SpeechVoiceGender, VoiceMaterialAgeGroup } from '@/shared/speech/voice-material';
import { buildVoiceDeleteText } from './buildVoiceDeleteText';
import { getVoiceDisplayTags } from './getVoiceDisplayTags';

test('lists the gender, the age group and the tags of a voice without duplicates', () => {
  const { Young } = VoiceMaterialAgeGroup;
  expect(
    getVoiceDisplayTags({
      gender: SpeechVoiceGender.Male,
      age_group: Young,
      tags: ['磁性', Young],
    }),
  ).toEqual(['男', Young, '磁性']);
  expect(getVoiceDisplayTags({ gender: SpeechVoiceGender.Unknown, age_group: '' })).toEqual([]);
});

test('the deletion dialog lists the characters that use the voice', () => {
  const question = '确定永久删除“小满”吗？此操作无法撤销。';
  expect(buildVoiceDeleteText('小满', [])).toBe(question);
  expect(buildVoiceDeleteText('小满', [{ nickname: '阿拓' }, { nickname: '' }])).toBe(
    `角色（阿拓、未命名作品）正在使用该音色。删除后这些角色将不再使用该音色。\n\n${question}`,
  );
});
