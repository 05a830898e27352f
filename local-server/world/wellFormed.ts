import {
  ChatMessageType,
  CONTENT_ITEM_TYPE_META,
  type ContentItemRecords,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { AgentPrologue, CreationDraft } from '@/shared/creation/types';
import { isPlainObject, ownValue } from '@/shared/util/values';

/** Whether a message from a client has the expected format. */
export function isWellFormedMessage(content: unknown): content is UserOrAgentContent {
  return (
    isWellFormedScene(content) &&
    'messageId' in content &&
    isText(content.messageId) &&
    content.type === ChatMessageType.UserOrAgentMessage
  );
}

/** Whether the opening scenes are valid. They become the first messages of the work's chats. */
export function hasWellFormedOpenings(draft: Partial<CreationDraft>): boolean {
  const scenes = [draft.prologue, 'minichat_prologue' in draft ? draft.minichat_prologue : null];
  return scenes.every((scene) => scene == null || isWellFormedScene(scene));
}

function isWellFormedScene(scene: unknown): scene is AgentPrologue {
  return (
    isPlainObject(scene) &&
    Array.isArray(scene.contents) &&
    scene.contents.every(isWellFormedItem) &&
    [scene.dialogue_choices, scene.direction_choices].every(
      (choices) => choices == null || (Array.isArray(choices) && choices.every(isText)),
    )
  );
}

function isWellFormedItem(item: unknown): boolean {
  if (!isPlainObject(item) || !isTextOrNone(item.character)) return false;
  const { type, value } = item;
  if (!isText(type) || !Object.hasOwn(CONTENT_ITEM_TYPE_META, type)) return false;
  const isWellFormedRecord = ownValue(RECORD_CHECKS, type);
  if (!isWellFormedRecord) return isText(value);
  return value == null || (isPlainObject(value) && isWellFormedRecord(value));
}

type RecordCheck = (value: Record<string, unknown>) => boolean;

const RECORD_CHECKS: Record<keyof ContentItemRecords, RecordCheck> = {
  transfer: ({ amount, remark }) => typeof amount === 'number' && isTextOrNone(remark),
  location: ({ place, address }) => isText(place) && isText(address),
};

const isText = (value: unknown) => typeof value === 'string';
const isTextOrNone = (value: unknown) => value == null || isText(value);
