import { SkitCharacterType } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from '../character-draft';
import { SKIT_PLAYER_SELF_SLOT_ID, UserGender } from '../types';
import {
  createSkitCharacterCard,
  extractSkitCharacterCardFromDraft,
  resolveSkitCharacterCard,
  skitCharacterCardToCharacterDraft,
} from './cards';
import {
  getSkitBoundCharacterAgentUserIds,
  isSkitPlayerSelfSlot,
  orderSkitCharactersPlayerFirst,
  pickSoleNonPlayerSpeakerName,
  resolveSkitCharacterDisplayName,
  resolveSkitCharacters,
} from './cast';
import { draftWithCast, npc, player } from './test-cast';

test('a card contains trimmed texts and only its own fields', () => {
  const card = createSkitCharacterCard({
    nickname: ' 林晚 ',
    profile: { 年龄: 25, 性格描述: ' 温和 ', 其他: '不属于卡片' },
  });
  expect(card).toEqual({
    userFields: {
      nickname: '林晚',
      introduction: '',
      gender: UserGender.Unknown,
      portrait_url: '',
      avatar_url: '',
    },
    profile: { 年龄: '25', 性格描述: '温和', 表达风格: '', 外貌特征: '' },
    voice: null,
  });
});

test('a card stays the same when converted to a character draft and back', () => {
  const voice = { voice_material_id: 'v1', effect_params: { rate: 1, pitch: 1, volume: 50 } };
  const card = createSkitCharacterCard({
    nickname: '林晚',
    gender: UserGender.Female,
    profile: { 年龄: '25岁' },
    voice,
  });
  const draft = skitCharacterCardToCharacterDraft(card);
  expect(draft.profile.write_style).toEqual(CHARACTER_DRAFT_DEFAULT.profile.write_style);
  expect(extractSkitCharacterCardFromDraft(draft)).toEqual(card);
});

test('a live card keeps the name and introduction from the story', () => {
  const live = createSkitCharacterCard({
    nickname: '本名',
    introduction: '本人简介',
    portrait_url: 'live.png',
  });
  const named = createSkitCharacterCard({ nickname: '戏名', portrait_url: 'old.png' });
  expect(resolveSkitCharacterCard(named, live).userFields).toMatchObject({
    nickname: '戏名',
    introduction: '',
    portrait_url: 'live.png',
  });
  expect(resolveSkitCharacterCard(createSkitCharacterCard(), live).userFields.nickname).toBe(
    '本名',
  );
  expect(resolveSkitCharacterCard(named)).toBe(named);
});

test('sorts the player first and keeps the order of the other members', () => {
  const cast = [npc('甲'), player('我'), npc('乙')];
  expect(orderSkitCharactersPlayerFirst(cast).map((slot) => slot.id)).toEqual(['我', '甲', '乙']);
});

test.each([
  [{ id: 'a', card: createSkitCharacterCard({ nickname: '林晚' }) }, '林晚'],
  [{ id: SKIT_PLAYER_SELF_SLOT_ID, card: createSkitCharacterCard() }, '玩家自己'],
  [{ id: 'a', card: createSkitCharacterCard() }, '角色'],
  [{ card: null }, '角色'],
])('resolves the display name (case %#)', (slot, name) => {
  expect(resolveSkitCharacterDisplayName(slot)).toBe(name);
});

test('bound members use live cards, and the viewer plays only if no player is stored', () => {
  const viewer = createSkitCharacterCard({ nickname: '观众' });
  const liveCards = { '7': createSkitCharacterCard({ avatar_url: 'live.png' }) };
  const cast = [npc('甲', { agent_user_id: '7' }), npc('乙', { agent_user_id: 'constructor' })];

  const [self, bound, unknown] = resolveSkitCharacters(cast, liveCards, viewer);
  expect(self && isSkitPlayerSelfSlot(self)).toBe(true);
  expect(self?.card).toBe(viewer);
  expect(bound?.card.userFields).toMatchObject({ nickname: '甲', avatar_url: 'live.png' });
  expect(unknown).toBe(cast[1]);

  const withPlayer = [player('我'), ...cast];
  expect(resolveSkitCharacters(withPlayer, liveCards, viewer)).toHaveLength(3);
});

test('lists each bound character once, even if older drafts store the id as a number', () => {
  const asNumber = 7 as unknown as string;
  const cast = [
    npc('甲', { agent_user_id: '7' }),
    npc('乙', { agent_user_id: asNumber }),
    npc('丙'),
  ];
  expect(getSkitBoundCharacterAgentUserIds(draftWithCast(...cast))).toEqual(['7']);
  expect(getSkitBoundCharacterAgentUserIds(CHARACTER_DRAFT_DEFAULT)).toEqual([]);
});

test('returns the only speaker besides the player, or undefined if there are several', () => {
  const { Npc, Player } = SkitCharacterType;
  const speakers = [
    { type: Player, name: '我' },
    { type: Npc, name: ' ' },
    { type: Npc, name: ' 林晚 ' },
  ];
  expect(pickSoleNonPlayerSpeakerName(speakers)).toBe('林晚');
  expect(pickSoleNonPlayerSpeakerName([...speakers, { type: Npc, name: '林晚' }])).toBeUndefined();
});
