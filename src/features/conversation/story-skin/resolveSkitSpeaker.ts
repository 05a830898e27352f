import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { SkitManifest } from '@/shared/chat/session-info';
import { trimText } from '@/shared/util/text';

type SkitCast = NonNullable<SkitManifest['speaker_casts']>[string];

/** The data about a story's speakers, and the action for a tap on one of them. */
export type SkitSpeakerContext = {
  avatarByNickname: ReadonlyMap<string, string>;
  castByNickname?: ReadonlyMap<string, SkitCast>;
  onSpeakerCastPress?: (cast: SkitCast) => void;
  playerCharacterName?: string;
};

export type SkitSpeaker = {
  nickname: string;
  avatar_url?: string;
  /** Whether the line belongs to the player. Such lines are shown on the right. */
  isPlayerInput: boolean;
  cast?: SkitCast;
};

export function resolveSkitSpeaker(
  item: Pick<ContentItem, 'character'>,
  { avatarByNickname, castByNickname, playerCharacterName }: SkitSpeakerContext,
  message?: ChatMessage,
): SkitSpeaker {
  const isOwn = message?.displayRole === 'from';
  const playerName = trimText(playerCharacterName);
  const nickname = trimText(item.character) || (isOwn && playerName) || '未知';
  return {
    nickname,
    avatar_url: avatarByNickname.get(nickname),
    isPlayerInput: isOwn || playerName === nickname,
    cast: castByNickname?.get(nickname),
  };
}
