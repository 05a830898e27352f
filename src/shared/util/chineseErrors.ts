import { z } from 'zod';

/** For a schema's parse: words each problem that has no message of its own. */
export const chineseErrors = z.locales.zhCN().localeError;
