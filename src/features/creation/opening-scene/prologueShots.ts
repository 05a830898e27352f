import {
  CONTENT_ITEM_TYPE_META,
  type ContentItem,
  ContentItemType,
  type TransferValue,
} from '@/shared/chat/message-content';
import type { ValueOf } from '@/shared/util/types';
import type { IoniconName } from '@/ui/controls/Icon';

/** An item of an opening scene that can be edited; `character` is the speaker's display name. */
export type PrologueShotItem =
  | { type: typeof ContentItemType.Narrator; value: string }
  | {
      type:
        | typeof ContentItemType.Text
        | typeof ContentItemType.Audio
        | typeof ContentItemType.Image;
      value: string;
      character?: string;
    }
  | { type: typeof ContentItemType.Transfer; value?: TransferValue | null; character?: string };

export type PrologueShotType = PrologueShotItem['type'];

/** Keys for speakers without a name. They are only used in the editor and never stored. */
export const PROLOGUE_SPEAKER_NARRATOR = '__narrator__';
export const PROLOGUE_SPEAKER_UNASSIGNED = '__unassigned__';

/** The opening being edited: the one for stories, or the one for chats on the mini phone. */
export const PrologueEditorScene = { Story: 'story', Minichat: 'minichat' } as const;
export type PrologueEditorScene = ValueOf<typeof PrologueEditorScene>;

type PrologueSceneConfig = {
  allowedTypes: readonly PrologueShotType[];
  defaultType: PrologueShotType;
  showAmbient: boolean;
};

export const PROLOGUE_SCENE_CONFIG: Record<PrologueEditorScene, PrologueSceneConfig> = {
  story: {
    allowedTypes: [ContentItemType.Narrator, ContentItemType.Text],
    defaultType: ContentItemType.Narrator,
    showAmbient: true,
  },
  minichat: {
    allowedTypes: [
      ContentItemType.Narrator,
      ContentItemType.Text,
      ContentItemType.Audio,
      ContentItemType.Transfer,
      ContentItemType.Image,
    ],
    defaultType: ContentItemType.Narrator,
    showAmbient: false,
  },
};

const TYPE_ICONS: Record<PrologueShotType, IoniconName> = {
  narrator: 'book-outline',
  text: 'chatbubble-outline',
  audio: 'mic-outline',
  transfer: 'swap-horizontal',
  image: 'image-outline',
};

export function isPrologueShotItem(item: ContentItem): item is ContentItem & PrologueShotItem {
  return Object.hasOwn(TYPE_ICONS, item.type);
}

export function getPrologueItemSpeakerKey(shot: PrologueShotItem): string {
  if (shot.type === ContentItemType.Narrator) return PROLOGUE_SPEAKER_NARRATOR;
  return shot.character || PROLOGUE_SPEAKER_UNASSIGNED;
}

/** Returns the speaker's name, or undefined for the narrator and for unassigned lines. */
function getPrologueItemSpeaker(shot: PrologueShotItem): string | undefined {
  return (shot.type !== ContentItemType.Narrator && shot.character) || undefined;
}

export function getPrologueItemText(shot: PrologueShotItem): string {
  const hasText = shot.type !== ContentItemType.Transfer && shot.type !== ContentItemType.Image;
  return hasText ? shot.value : '';
}

type PrologueShotDescription = {
  type: PrologueShotType;
  text?: string;
  speaker?: string;
  amount?: number;
  remark?: string;
  imageUrl?: string;
};

/** Creates a shot from the fields that its type supports, and ignores the others. */
export function makePrologueShotItem({
  type,
  text: value = '',
  speaker,
  amount = 0,
  remark,
  imageUrl = '',
}: PrologueShotDescription): PrologueShotItem {
  const character = speaker ? { character: speaker } : {};
  switch (type) {
    case ContentItemType.Narrator:
      return { type, value };
    case ContentItemType.Transfer:
      return { type, value: { amount, ...(remark !== undefined && { remark }) }, ...character };
    case ContentItemType.Image:
      return { type, value: imageUrl, ...character };
    default:
      return { type, value, ...character };
  }
}

/** Returns the content of a shot in the same form for all types. */
export function describePrologueShot(shot: PrologueShotItem): PrologueShotDescription {
  const { type } = shot;
  const transfer = type === ContentItemType.Transfer ? shot.value : null;
  return {
    type,
    text: getPrologueItemText(shot),
    speaker: getPrologueItemSpeaker(shot),
    amount: transfer?.amount,
    remark: transfer?.remark,
    imageUrl: type === ContentItemType.Image ? shot.value : undefined,
  };
}

/** Returns the shot with another type. Keeps the fields that both types support. */
export function changePrologueShotType(
  shot: PrologueShotItem,
  type: PrologueShotType,
  fallbackSpeaker?: string,
): PrologueShotItem {
  const description = describePrologueShot(shot);
  return makePrologueShotItem({
    ...description,
    type,
    speaker: description.speaker ?? fallbackSpeaker,
  });
}

/**
 * Returns the contents, or one empty shot if there are none, so that there is something to edit.
 */
export function ensurePrologueEditContents(
  contents: ContentItem[] | null | undefined,
  defaultType: PrologueShotType,
): ContentItem[] {
  return contents?.length ? contents : [makePrologueShotItem({ type: defaultType })];
}

export function getPrologueTypeChipMeta(type: PrologueShotType) {
  return { type, label: CONTENT_ITEM_TYPE_META[type].label, icon: TYPE_ICONS[type] };
}

export function listPrologueTypeOptions(types: readonly PrologueShotType[]) {
  return types.map(getPrologueTypeChipMeta);
}
