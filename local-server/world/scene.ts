import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimTextList } from '@/shared/util/text';

/**
 * Splits a text into message items. Lines that begin with a speaker's name and "：" are speech, all
 * others are narration.
 */
export function writeScene(text: string, speakers: readonly string[]): ContentItem[] {
  return trimTextList(text.split('\n')).map((line) => {
    const character = speakers.find((name) => line.startsWith(`${name}：`));
    return character
      ? { type: ContentItemType.Text, value: line.slice(character.length + 1), character }
      : { type: ContentItemType.Narrator, value: line };
  });
}
