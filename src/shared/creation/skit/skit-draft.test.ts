import { SKIT_PLAYER_SELF_SLOT_ID, type SkitDraft } from '../types';
import { createSkitCharacterCard } from './cards';
import { SkitDraftHelper } from './skit-draft';
import { draftWithCast, namesOf, npc, player } from './test-cast';

const SELF = SKIT_PLAYER_SELF_SLOT_ID;
const FULL = '参演角色最多 10 位';

const cardOf = (nickname: string) => createSkitCharacterCard({ nickname });
const sourceOf = (agent_user_id: string | number, nickname = '来客') => ({
  agent_user_id,
  card: createSkitCharacterCard({ nickname, introduction: '来客简介', avatar_url: 'new.png' }),
});
const npcs = (count: number) => Array.from({ length: count }, (_, index) => npc(`角色${index}`));

describe('cast size', () => {
  test('allows at most ten slots, including the player', () => {
    const withPlayer = draftWithCast(player('我'), ...npcs(9));
    const withoutPlayer = draftWithCast(...npcs(10));
    expect(() => SkitDraftHelper.addCharacterFromAgent(withPlayer, sourceOf('1'))).toThrow(FULL);
    expect(() => SkitDraftHelper.addTempCharacter(withPlayer)).toThrow(FULL);
    expect(() => SkitDraftHelper.updateCharacterNickname(withoutPlayer, SELF, '我')).toThrow(FULL);
    expect(() =>
      SkitDraftHelper.replaceCharacterFromAgent(withoutPlayer, SELF, sourceOf('1')),
    ).toThrow(FULL);
  });

  test('a full cast accepts a character only as a replacement', () => {
    const withPlayer = draftWithCast(player('我'), ...npcs(9));
    const withoutPlayer = draftWithCast(...npcs(10));
    const slotIds = [undefined, 'new', '角色1', SELF];
    const checkRoom = (draft: SkitDraft) =>
      slotIds.map((id) => SkitDraftHelper.hasRoomInCast(draft, id));
    expect(checkRoom(withPlayer)).toEqual([false, false, true, true]);
    expect(checkRoom(withoutPlayer)).toEqual([false, false, true, false]);
    expect(checkRoom(draftWithCast(...npcs(9)))).toEqual([true, true, true, true]);
  });

  test('replaces the stored player even if the cast is full', () => {
    const full = draftWithCast(player('我'), ...npcs(9));
    const other = SkitDraftHelper.createPlayerCharacter(cardOf('新的我'));
    const names = namesOf(SkitDraftHelper.upsertPlayerCharacter(full, other));
    expect(names).toHaveLength(10);
    expect(names[0]).toBe('新的我');
  });
});

describe('names', () => {
  test('members added with an existing name get the first free number', () => {
    const add = (draft: SkitDraft) =>
      SkitDraftHelper.addTempCharacter(draft, { card: cardOf(' 林晚 ') }).draft;
    const three = add(add(add(draftWithCast())));
    expect(namesOf(three)).toEqual(['林晚', '林晚 2', '林晚 3']);
    const secondId = three.profile.characters[1]?.id ?? '';
    const renamed = SkitDraftHelper.updateCharacterNickname(three, secondId, '苏禾');
    expect(namesOf(add(renamed))).toEqual(['林晚', '苏禾', '林晚 3', '林晚 2']);
  });

  test('an existing name is rejected in a rename, but gets a number when a card is saved', () => {
    const draft = draftWithCast(npc('甲'), npc('乙'));
    expect(() => SkitDraftHelper.updateCharacterNickname(draft, '乙', ' 甲 ')).toThrow(
      '角色名「甲」重复，请换一个',
    );
    expect(namesOf(SkitDraftHelper.updateCharacterCard(draft, '乙', cardOf('甲')))).toEqual([
      '甲',
      '甲 2',
    ]);
    expect(namesOf(SkitDraftHelper.updateCharacterCard(draft, '乙', cardOf('乙')))).toEqual([
      '甲',
      '乙',
    ]);
  });

  test('truncates a long name before comparing it', () => {
    const cut = '一二三四五六七八九十一二三四五六七八九';
    const draft = draftWithCast(npc(cut), npc('乙'));
    expect(() => SkitDraftHelper.updateCharacterNickname(draft, '乙', `${cut} 尾巴`)).toThrow(
      '重复',
    );
  });

  test("only the player's name can be cleared, and users then play as themselves", () => {
    const draft = draftWithCast(player('我'), npc('甲'));
    expect(namesOf(SkitDraftHelper.updateCharacterNickname(draft, '我', ' '))).toEqual(['甲']);
    expect(SkitDraftHelper.updateCharacterNickname(draft, SELF, ' ')).toBe(draft);
    expect(() => SkitDraftHelper.updateCharacterNickname(draft, '甲', ' ')).toThrow(
      '角色名不能为空',
    );
    expect(() => SkitDraftHelper.updateCharacterNickname(draft, '不在', ' ')).toThrow(
      '参演槽不存在',
    );
  });
});

describe('the slot for users who play as themselves', () => {
  test('setting a name creates a custom player with its own id', () => {
    const draft = SkitDraftHelper.updateCharacterNickname(draftWithCast(npc('甲')), SELF, '甲');
    const [first] = draft.profile.characters;
    expect(first).toMatchObject({ type: 'player', card: cardOf('甲 2') });
    expect(first?.id).toHaveLength(8);
  });

  test('its card and role cannot be edited', () => {
    const draft = draftWithCast(npc('甲'));
    const refusal = '请先设置玩家角色名';
    expect(() => SkitDraftHelper.updateCharacterCard(draft, SELF, cardOf('我'))).toThrow(refusal);
    expect(() => SkitDraftHelper.updateCharacterRole(draft, SELF, '侦探')).toThrow(refusal);
    expect(() => SkitDraftHelper.commitTempCharacterSlot(draft, SELF, cardOf('我'))).toThrow(
      refusal,
    );
  });
});

describe('members bound to published characters', () => {
  const draft = draftWithCast(
    npc('甲', { agent_user_id: '7', role: '侦探' }),
    npc('乙', { card: createSkitCharacterCard({ nickname: '乙', introduction: '戏中简介' }) }),
    npc('', { id: '无名' }),
  );

  test('a character can join only once, whether its id is a number or a string', () => {
    expect(SkitDraftHelper.addCharacterFromAgent(draft, sourceOf(7))).toBe(draft);
    expect(() => SkitDraftHelper.replaceCharacterFromAgent(draft, '乙', sourceOf(7))).toThrow(
      '该角色已在参演列表中',
    );
    expect(() => SkitDraftHelper.replaceCharacterFromAgent(draft, SELF, sourceOf(7))).toThrow(
      '该角色已在参演列表中',
    );
    const added = SkitDraftHelper.addCharacterFromAgent(draft, sourceOf(8));
    expect(added.profile.characters.at(-1)).toMatchObject({
      agent_user_id: '8',
      is_owned_blueprint: false,
      type: 'npc',
    });
  });

  test('a replacement keeps the id and role, and an existing name and introduction', () => {
    const [first] = SkitDraftHelper.replaceCharacterFromAgent(draft, '甲', sourceOf(7)).profile
      .characters;
    expect(first).toMatchObject({ id: '甲', role: '侦探', agent_user_id: '7' });

    const [, named] = SkitDraftHelper.replaceCharacterFromAgent(draft, '乙', sourceOf(9)).profile
      .characters;
    expect(named).toMatchObject({ id: '乙', agent_user_id: '9' });
    expect(named?.card.userFields).toMatchObject({
      nickname: '乙',
      introduction: '戏中简介',
      avatar_url: 'new.png',
    });

    const unnamed = SkitDraftHelper.replaceCharacterFromAgent(draft, '无名', sourceOf(9, '甲'));
    expect(unnamed.profile.characters[2]?.card.userFields).toMatchObject({
      nickname: '甲 2',
      introduction: '来客简介',
    });
    expect(() =>
      SkitDraftHelper.replaceCharacterFromAgent(draft, '无名', sourceOf(9, ' ')),
    ).toThrow('角色名不能为空');
    expect(() => SkitDraftHelper.replaceCharacterFromAgent(draft, '不在', sourceOf(9))).toThrow(
      '无法替换该参演槽',
    );
  });

  test('a published character can replace the user as the player', () => {
    const replaced = SkitDraftHelper.replaceCharacterFromAgent(draft, SELF, sourceOf(9));
    expect(replaced.profile.characters[0]).toMatchObject({
      type: 'player',
      agent_user_id: '9',
      card: { userFields: { nickname: '来客' } },
    });
    expect(replaced.profile.characters).toHaveLength(4);
  });

  test('a member can be linked to its published character and unlinked again', () => {
    const bound = SkitDraftHelper.bindAgentUserId(draft, '乙', { agent_user_id: 9 });
    expect(bound.profile.characters[1]).toEqual({
      ...draft.profile.characters[1],
      agent_user_id: '9',
      is_owned_blueprint: true,
    });
    const live = createSkitCharacterCard({ nickname: '本名', introduction: '', avatar_url: 'new' });
    const renewed = SkitDraftHelper.bindAgentUserId(bound, '乙', { agent_user_id: 9, card: live });
    expect(renewed.profile.characters[1]?.card.userFields).toMatchObject({
      nickname: '乙',
      introduction: '戏中简介',
      avatar_url: 'new',
    });
    const committed = SkitDraftHelper.commitTempCharacterSlot(bound, '乙', cardOf(' '));
    expect(committed.profile.characters[1]).toEqual(npc('乙', { card: cardOf('新角色') }));
  });
});

test('saving a member that was removed in the meantime adds it at the end', () => {
  const removed = SkitDraftHelper.removeCharacter(draftWithCast(npc('甲'), npc('乙')), '甲');
  const committed = SkitDraftHelper.commitTempCharacterSlot(removed, '甲', cardOf('甲'));
  expect(committed.profile.characters.map((slot) => slot.id)).toEqual(['乙', '甲']);
  expect(() => SkitDraftHelper.addTempCharacter(committed, { characterId: '甲' })).toThrow(
    '参演槽位已存在',
  );
});

test('the player character can be cleared, but not removed like other members', () => {
  const draft = draftWithCast(player('我'), npc('甲'));
  expect(SkitDraftHelper.removeCharacter(draft, '我')).toBe(draft);
  expect(namesOf(SkitDraftHelper.clearPlayerCharacter(draft))).toEqual(['甲']);
});

test('clearing a role removes its field', () => {
  const withRole = SkitDraftHelper.updateCharacterRole(draftWithCast(npc('甲')), '甲', ' 侦探 ');
  expect(withRole.profile.characters[0]?.role).toBe('侦探');
  const withoutRole = SkitDraftHelper.updateCharacterRole(withRole, '甲', ' ');
  expect(withoutRole.profile.characters[0]).not.toHaveProperty('role');
});
