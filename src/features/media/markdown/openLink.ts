import { Linking } from 'react-native';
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
    await (href.startsWith('/') ? openOfficialWebPath(href) : Linking.openURL(href));
  } catch {
    message.error('无法打开链接'); // no app for it
  }
}
