import { z } from 'zod';

/**
 * Pass this to a schema's `parse` for Chinese error messages. Messages defined in the schema take
 * precedence.
 */
export const chineseErrors = z.locales.zhCN().localeError;
