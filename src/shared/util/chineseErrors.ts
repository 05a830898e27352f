import { z } from 'zod';

/**
 * Pass this to a schema's `parse` for Chinese messages on all errors that have no message of their
 * own.
 */
export const chineseErrors = z.locales.zhCN().localeError;
