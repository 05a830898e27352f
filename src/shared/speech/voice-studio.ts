import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import { VOICE_MATERIAL_UI_MAX_SPEED, VOICE_MATERIAL_UI_MIN_SPEED } from './voice-material';

export type VoiceStudioScriptLanguage = 'zh' | 'en' | 'ja' | 'other';

type StudioTexts = {
  preview: string;
  /** The text that users read aloud to clone their voice. */
  cloneScript: string;
};

const CHINESE_TEXTS: StudioTexts = {
  preview: '你好，我是语音工作室试听。今天想用什么样的声音说话呢？',
  cloneScript: '今天天气很好，我们一起去公园散步吧。我想听一首轻快的歌，顺便买杯奶茶。',
};

const STUDIO_TEXTS: Record<VoiceStudioScriptLanguage, StudioTexts> = {
  zh: CHINESE_TEXTS,
  en: {
    preview: 'Hello, this is a voice studio preview. How would you like to sound today?',
    cloneScript: "The weather is nice today. Let's take a walk in the park and grab some tea.",
  },
  ja: {
    preview: 'こんにちは、音声スタジオの試聴です。今日はどんな声で話しますか？',
    cloneScript: '今日はいい天気ですね。一緒に公園を散歩して、お茶でも飲みましょう。',
  },
  other: CHINESE_TEXTS,
};

export function getVoiceStudioPreviewText(language: VoiceStudioScriptLanguage): string {
  const texts = ownValue(STUDIO_TEXTS, language);
  if (!texts) throw new Error(`未知试听语种：${language}`);
  return texts.preview;
}

export function getVoiceStudioCloneScript(language: VoiceStudioScriptLanguage): string {
  const texts = ownValue(STUDIO_TEXTS, language);
  if (!texts) throw new Error(`未知读稿语种：${language}`);
  return texts.cloneScript;
}

/**
 * Returns English for an id that starts with "en_". For other ids, uses `language` if it is given,
 * and otherwise derives the language from the id.
 */
export function resolveVoiceStudioScriptLanguage({
  speakerId,
  language,
}: {
  speakerId: string;
  language?: VoiceStudioScriptLanguage;
}): VoiceStudioScriptLanguage {
  const id = trimText(speakerId);
  if (id === '') throw new Error('speakerId 为空，无法推断试听语种');
  if (id.startsWith('en_')) return 'en';
  if (language) return language;
  if (id.startsWith('zh_')) return 'zh';
  if (id.includes('_ja_') || /japanese/i.test(id)) return 'ja';
  throw new Error(`无法推断试听语种：speakerId=${id} 且未传入 language`);
}

/** Converts a speed factor to the vendor's value, the difference from normal speed in percent. */
export function speechRateUiToApi(rate: number): number {
  const isInRange = rate >= VOICE_MATERIAL_UI_MIN_SPEED && rate <= VOICE_MATERIAL_UI_MAX_SPEED;
  if (!Number.isFinite(rate) || !isInRange) {
    throw new Error(
      `语速倍率须在 ${VOICE_MATERIAL_UI_MIN_SPEED}～${VOICE_MATERIAL_UI_MAX_SPEED} 之间，当前为 ${rate}`,
    );
  }
  return Math.round((rate - 1) * 100);
}
