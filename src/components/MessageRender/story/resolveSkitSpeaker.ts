import type { ContentItem } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/** How the items of a story find their speakers. */
export type SkitSpeakerContext = {
  avatarByNickname: ReadonlyMap<string, string>;
  playerCharacterName?: string;
};

export type SkitSpeaker = {
  nickname: string;
  avatar_url?: string;
  /** The line belongs to the player, who stands on the right. */
  isPlayerInput: boolean;
};

export function resolveSkitSpeaker(
  item: Pick<ContentItem, 'character'>,
  { avatarByNickname, playerCharacterName }: SkitSpeakerContext,
): SkitSpeaker {
  const nickname = trimText(item.character) || '未知';
  return {
    nickname,
    avatar_url: avatarByNickname.get(nickname),
    isPlayerInput: trimText(playerCharacterName) === nickname,
  };
}
