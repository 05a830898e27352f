import { sharedConfig } from '@/shared/config/settings';
import { renderStringTemplate } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import { LOCALE_MAP } from './locale-map';

/** Uses the source text if it has no translation for the locale. */
export function translate(
  text: string,
  params?: Record<string, unknown>,
  { locale = sharedConfig.locale }: { locale?: string } = {},
): string {
  const translations = ownValue(LOCALE_MAP, text) ?? {};
  return renderStringTemplate(ownValue(translations, locale) ?? text, params);
}

export { translate as T };
