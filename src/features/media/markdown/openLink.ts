import { Linking } from 'react-native';
import { env } from '@/platform/env/env';
import { openOfficialWebPath } from '@/platform/navigation/officialPages';
import { message } from '@/ui/overlays/toast/message';

/** An absolute URL or a path on the server. */
const FULL_ADDRESS = /^(\/|[a-z][a-z\d+.-]*:)/i;
/** Schemes that could run code or read a local file. */
const BLOCKED_ADDRESS = /^(javascript|vbscript|file|data):/i;

export function canOpenLink(href: string): boolean {
  return FULL_ADDRESS.test(href) && !BLOCKED_ADDRESS.test(href);
}

export async function openLink(href: string): Promise<void> {
  try {
    if (!href.startsWith('/')) return await Linking.openURL(href);
    const address = new URL(href, env.API_URL);
    // "//other.site" looks like a path on the server but leads to another site.
    const isOwn = address.origin === new URL(env.API_URL).origin;
    await (isOwn ? openOfficialWebPath(href) : Linking.openURL(address.href));
  } catch {
    message.error('无法打开链接');
  }
}
