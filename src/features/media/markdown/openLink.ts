import { Linking } from 'react-native';
import { env } from '@/platform/env/env';
import { openOfficialWebPath } from '@/platform/navigation/officialPages';
import { message } from '@/ui/overlays/toast/message';

const ABSOLUTE_URL_OR_PATH = /^(\/|[a-z][a-z\d+.-]*:)/i;
/** Schemes that could run code or read a local file. */
const BLOCKED_SCHEME = /^(javascript|vbscript|file|data):/i;

export function canOpenLink(href: string): boolean {
  return ABSOLUTE_URL_OR_PATH.test(href) && !BLOCKED_SCHEME.test(href);
}

export async function openLink(href: string): Promise<void> {
  try {
    if (!href.startsWith('/')) return await Linking.openURL(href);
    const address = new URL(href, env.API_URL);
    // "//other.site" looks like a path on the server but leads to another site.
    const isOwnSite = address.origin === new URL(env.API_URL).origin;
    await (isOwnSite ? openOfficialWebPath(href) : Linking.openURL(address.href));
  } catch {
    message.error('无法打开链接');
  }
}
