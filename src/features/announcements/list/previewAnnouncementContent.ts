import { cutText } from '@/shared/util/text';

/** Returns the start of an announcement as plain text. */
export function previewAnnouncementContent(text: string, maxLength = 72): string {
  const plainText = text
    .replace(/!\[[^\]]*\]\([^)]*\)/g, ' ')
    .replace(/\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/[`*_~>#-]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return plainText.length <= maxLength ? plainText : `${cutText(plainText, maxLength)}…`;
}
