import { LlmModelType } from '@/shared/ai/llm-models';
import { mergeLlmSelectableContentTags } from './tags';

const VOICE_TAG = '支持角色声音';
const { Text, VideoGen } = LlmModelType;

test.each([
  [VideoGen, true, ['快', '快'], ['快', '快', VOICE_TAG]],
  [VideoGen, true, [VOICE_TAG, '快'], [VOICE_TAG, '快']],
  [VideoGen, false, [VOICE_TAG, '快'], ['快']],
  [Text, true, ['快', VOICE_TAG], ['快']],
  [Text, true, null, []],
])(
  '%s model, reference audio %p: tags %j show as %j',
  (model_type, hasReferenceAudio, content_tags, shown) => {
    const capabilities = { video: { supports_reference_audio: hasReferenceAudio } };
    expect(mergeLlmSelectableContentTags({ model_type, capabilities, content_tags })).toEqual(
      shown,
    );
  },
);
