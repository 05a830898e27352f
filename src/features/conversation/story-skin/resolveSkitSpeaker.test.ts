import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { resolveSkitSpeaker } from './resolveSkitSpeaker';

const saidBy = (displayRole: ChatDisplayRole) => ({ displayRole }) as ChatMessage;

test.each([
  ['a line of the story', ' 林姗 ', '沈砚', 'to', '林姗', false],
  ['a line that the story gives to the player', '沈砚', ' 沈砚 ', 'to', '沈砚', true],
  ['a line that the player wrote', undefined, '沈砚', 'from', '沈砚', true],
  ['a line by a player without a character', undefined, undefined, 'from', '未知', true],
  ['a line without a speaker', ' ', '沈砚', 'to', '未知', false],
] as const)(
  'resolves the speaker of %s',
  (_, character, playerCharacterName, displayRole, nickname, isPlayerInput) => {
    const avatarByNickname = new Map([['林姗', 'lin-shan.webp']]);
    const context = { avatarByNickname, playerCharacterName };
    expect(resolveSkitSpeaker({ character }, context, saidBy(displayRole))).toMatchObject({
      nickname,
      isPlayerInput,
      avatar_url: avatarByNickname.get(nickname),
    });
  },
);
