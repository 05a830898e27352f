import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import {
  type ChatMessageContent,
  ChatMessageType,
  CONTENT_ITEM_TYPE_META,
  type ContentItem,
  ContentItemType,
  SKIT_NARRATOR_SPEAKER_KEY,
  type TextUse,
} from './message-content';

export function isContentDollarFieldKey(key: string): boolean {
  return key.startsWith('$');
}

export function contentItemHasDollarFields(item: ContentItem): boolean {
  return Object.keys(item).some(isContentDollarFieldKey);
}

export function stripContentItemDollarFields(item: ContentItem): ContentItem {
  if (!contentItemHasDollarFields(item) && !('translation' in item)) return item;
  const kept = Object.entries(item).filter(
    ([key]) => !isContentDollarFieldKey(key) && key !== 'translation',
  );
  return Object.fromEntries(kept) as ContentItem;
}

export function stripContentsDollarFields(content: ChatMessageContent): ChatMessageContent {
  if (content.type !== ChatMessageType.UserOrAgentMessage) return content;
  const items = content.contents ?? [];
  const contents = items.map(stripContentItemDollarFields);
  return contents.some((item, index) => item !== items[index]) ? { ...content, contents } : content;
}

/** Returns false for item types that this build doesn't know. */
export function hasTextUse({ type }: ContentItem, use: TextUse): boolean {
  return ownValue(CONTENT_ITEM_TYPE_META, type)?.textUses.includes(use) ?? false;
}

export function isSpeakableTextContentItem(item: ContentItem): boolean {
  return hasTextUse(item, 'spoken');
}

export function isTranslatableContentItem(item: ContentItem): boolean {
  return hasTextUse(item, 'translated');
}

export function isVisibleTextContentItem(item: ContentItem): boolean {
  return hasTextUse(item, 'written') || hasTextUse(item, 'spoken');
}

/** Whether items of this type have no text, such as images, transfers and locations. */
export function isTextlessContentItem({ type }: ContentItem): boolean {
  return ownValue(CONTENT_ITEM_TYPE_META, type)?.textUses.length === 0;
}

function resolveSpeakerKey(item: ContentItem): string | null {
  if (item.type === ContentItemType.Narrator) return SKIT_NARRATOR_SPEAKER_KEY;
  if (!isSpeakableTextContentItem(item)) return null;
  const character = trimText(item.character);
  return character === SKIT_NARRATOR_SPEAKER_KEY ? null : character || null;
}

/**
 * Returns the key of the speaker whose voice reads the item, or null if there is none. Without
 * `voicedSpeakers`, every speaker is assumed to have a voice.
 */
export function getSkitSpeechSpeakerKey(
  item: ContentItem,
  {
    voicedSpeakers,
    narratorVoiceFallback = false,
  }: { voicedSpeakers?: ReadonlySet<string>; narratorVoiceFallback?: boolean } = {},
): string | null {
  const speaker = resolveSpeakerKey(item);
  if (speaker === null || !voicedSpeakers || voicedSpeakers.has(speaker)) return speaker;
  const narratorReads = narratorVoiceFallback && voicedSpeakers.has(SKIT_NARRATOR_SPEAKER_KEY);
  return narratorReads ? SKIT_NARRATOR_SPEAKER_KEY : null;
}

export function stripContentItemSpeakableAudio(item: ContentItem): ContentItem {
  if (!('$audioUrl' in item) && !('$audioDurationMs' in item)) return item;
  const { $audioUrl, $audioDurationMs, ...kept } = item;
  return kept;
}

export function withContentItemPersistedAudio(
  item: ContentItem,
  { $audioUrl, $audioDurationMs }: { $audioUrl: string; $audioDurationMs?: number },
): ContentItem {
  const voiced = { ...stripContentItemSpeakableAudio(item), $audioUrl };
  return $audioDurationMs == null ? voiced : { ...voiced, $audioDurationMs };
}

export function getContentItemTranslatableText(item: ContentItem): string {
  return isTranslatableContentItem(item) ? trimText(item.value) : '';
}

export function findFirstTranslatableContentIndex(
  contents: readonly ContentItem[] | null | undefined,
): number {
  return (contents ?? []).findIndex(isTranslatableContentItem);
}

export function collectVisibleText(contents: readonly ContentItem[] | null | undefined): string {
  return (contents ?? [])
    .filter(isVisibleTextContentItem)
    .map((item) => trimText(item.value))
    .join('');
}
