import { Linking } from 'react-native';
import { env } from '@/platform/env/env';
import { openOfficialWebPath } from '@/platform/navigation/officialPages';
import { message } from '@/ui/overlays/toast/message';

/** Of any place, or of a page of the server itself. */
const FULL_ADDRESS = /^(\/|[a-z][a-z\d+.-]*:)/i;
/** These would run or read something here in place of leading somewhere. */
const CLOSED_ADDRESS = /^(javascript|vbscript|file|data):/i;

export function canOpenLink(href: string): boolean {
  return FULL_ADDRESS.test(href) && !CLOSED_ADDRESS.test(href);
}

export async function openLink(href: string): Promise<void> {
  try {
    if (!href.startsWith('/')) return await Linking.openURL(href);
    const address = new URL(href, env.API_URL);
    // "//other.site" begins like a page of the server, but leads away from it.
    const isOwn = address.origin === new URL(env.API_URL).origin;
    await (isOwn ? openOfficialWebPath(href) : Linking.openURL(address.href));
  } catch {
    message.error('无法打开链接'); // no app for it
  }
}
