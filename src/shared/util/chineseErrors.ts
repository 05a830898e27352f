import { z } from 'zod';

/**
 * Makes a schema's error messages Chinese if passed to `parse` as the `error` option. Messages
 * defined in the schema take precedence.
 */
export const chineseErrors = z.locales.zhCN().localeError;
