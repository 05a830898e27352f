import { UserGender } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import { INTEREST_LABELS, RELATIONSHIP_STATUS_LABELS } from './registration';

/** The language of a prompt that describes the user to a language model. */
export type PromptLanguage = 'zh' | 'en';

type MaybeText = string | null | undefined;

/** Placeholders for an empty field of the user's profile. */
const NONE_TEXTS: Record<PromptLanguage, string> = { zh: '暂无', en: 'None' };

/** Placeholder for empty prompt fields that aren't part of the user's profile. */
export const PROMPT_EMPTY_PLACEHOLDER = '(暂无)';

const ZODIAC_SIGN_SUFFIX = '座';

const ENGLISH_ZODIAC_SIGNS = {
  摩羯座: 'Capricorn',
  水瓶座: 'Aquarius',
  双鱼座: 'Pisces',
  白羊座: 'Aries',
  金牛座: 'Taurus',
  双子座: 'Gemini',
  巨蟹座: 'Cancer',
  狮子座: 'Leo',
  处女座: 'Virgo',
  天秤座: 'Libra',
  天蝎座: 'Scorpio',
  射手座: 'Sagittarius',
};

const ENGLISH_ZODIAC_ANIMALS = {
  鼠: 'Rat',
  牛: 'Ox',
  虎: 'Tiger',
  兔: 'Rabbit',
  龙: 'Dragon',
  蛇: 'Snake',
  马: 'Horse',
  羊: 'Goat',
  猴: 'Monkey',
  鸡: 'Rooster',
  狗: 'Dog',
  猪: 'Pig',
};

export function normalizeUserGender(value: unknown): UserGender {
  return value === UserGender.Male || value === UserGender.Female ? value : UserGender.Unknown;
}

export function formatRelationshipStatusForPrompt(
  status: MaybeText,
  language: PromptLanguage = 'zh',
): string {
  const text = trimText(status);
  return ownValue(RELATIONSHIP_STATUS_LABELS, text)?.[language] ?? (text || NONE_TEXTS[language]);
}

export function formatInterestsForPrompt(
  interests: MaybeText,
  language: PromptLanguage = 'zh',
): string {
  const text = trimText(interests);
  if (!text) return NONE_TEXTS[language];
  let keys: unknown;
  try {
    keys = JSON.parse(text);
  } catch {
    return text; // free text instead of keys from the questionnaire
  }
  const names = (Array.isArray(keys) ? keys : [])
    .map(trimText)
    .filter(Boolean)
    .map((key) => ownValue(INTEREST_LABELS, key)?.[language] ?? key);
  return names.join(language === 'zh' ? '、' : ', ') || NONE_TEXTS[language];
}

export function withZodiacSignSuffix(sign: string): string {
  return sign.endsWith(ZODIAC_SIGN_SUFFIX) ? sign : sign + ZODIAC_SIGN_SUFFIX;
}

export function formatZodiacSignForPrompt(
  sign: MaybeText,
  language: PromptLanguage = 'zh',
): string {
  const text = trimText(sign);
  if (!text) return NONE_TEXTS[language];
  const name = withZodiacSignSuffix(text);
  return language === 'zh' ? name : (ownValue(ENGLISH_ZODIAC_SIGNS, name) ?? text);
}

export function formatChineseZodiacSignForPrompt(
  animal: MaybeText,
  language: PromptLanguage = 'zh',
): string {
  const text = trimText(animal);
  if (!text) return NONE_TEXTS[language];
  return language === 'zh' ? text : (ownValue(ENGLISH_ZODIAC_ANIMALS, text) ?? text);
}
