import { Linking } from 'react-native';
import { message } from '@/ui/overlays/toast/message';

const ABSOLUTE_ADDRESS = /^[a-z][a-z\d+.-]*:/i;
/** These would run or read something here in place of leading somewhere. */
const CLOSED_ADDRESS = /^(javascript|vbscript|file|data):/i;

export function canOpenLink(href: string): boolean {
  return ABSOLUTE_ADDRESS.test(href) && !CLOSED_ADDRESS.test(href);
}

export async function openLink(href: string): Promise<void> {
  try {
    await Linking.openURL(href);
  } catch {
    message.error('无法打开链接'); // no app for it
  }
}
