import { router } from 'expo-router';
import {
  moveMember,
  openMember,
  patchMember,
  readMember,
} from '@/features/creation-kit/stores/memberDrafts';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { SkitCharacterType } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { createEmptyDraft } from '@/shared/creation/skit/profile';
import type { SkitCastSlot } from '@/shared/creation/types';
import { openCreationEditor } from './openCreationEditor';

const openedPages: unknown[] = [];

beforeEach(() => {
  openedPages.length = 0;
  jest.spyOn(router, 'navigate').mockImplementation((href) => void openedPages.push(href));
});

const character = { draft: CHARACTER_DRAFT_DEFAULT, current_version_id: 'v1' };
const characterDraft = () => useCharacterCreateStore.getState().draft;
const rename = (nickname: string) =>
  useCharacterCreateStore.getState().patchDraft((draft) => ({
    ...draft,
    userFields: { ...draft.userFields, nickname },
  }));

test('reopens a work with its unsaved text, even if a newer text was saved elsewhere', async () => {
  let saved: object = character;
  fakeServer(() => ({ data: saved }));
  await openCreationEditor({ user_id: '1' });
  rename('没存的名字');
  await openCreationEditor({ user_id: '2' });
  expect(characterDraft().userFields.nickname).toBe('');
  await openCreationEditor({ user_id: '1' });
  expect(characterDraft().userFields.nickname).toBe('没存的名字');

  saved = { ...character, draft: { ...CHARACTER_DRAFT_DEFAULT, content_tag_ids: ['7'] } };
  await openCreationEditor({ user_id: '1' });
  expect(characterDraft()).toMatchObject({ userFields: { nickname: '没存的名字' } });
});

test('opens a work with the text on this device if there is no response', async () => {
  fakeServer(() => ({ data: character }));
  await openCreationEditor({ user_id: '4' });
  rename('没存的名字');
  await openCreationEditor({ user_id: '5' });
  fakeServer(() => ({ status: 500 }));
  await openCreationEditor({ user_id: '4' });
  await expect(openCreationEditor({ user_id: 'unknown' })).rejects.toThrow();
  expect(openedPages).toHaveLength(3);
  expect(useCharacterCreateStore.getState()).toMatchObject({
    targetUserId: '4',
    hasLiveVersion: true,
    draft: { userFields: { nickname: '没存的名字' } },
  });
});

test('ignores a response if the user has moved on', async () => {
  fakeServer(() => ({ data: character }));
  await openCreationEditor({ user_id: '1' });
  rename('正在写');
  await openCreationEditor({ user_id: '3' }, () => false);
  expect(useCharacterCreateStore.getState().targetUserId).toBe('1');
  expect(characterDraft().userFields.nickname).toBe('正在写');
  expect(openedPages).toHaveLength(1);
});

test('passes the cast slot of a character to its editor', async () => {
  fakeServer(() => ({ data: character }));
  const fromCast = { character_form_entry: 'skitCast', character_id: 'slot' } as const;
  await openCreationEditor({ user_id: '1', agent_mode: 'character', ...fromCast });
  const fromCopy = { skit_fork_id: 'copy' };
  await openCreationEditor({ character_id: 'slot', local_draft_pending: true, ...fromCopy });
  expect(openedPages).toEqual([
    {
      pathname: '/character-create',
      params: {
        workId: '1',
        entry: 'skitCast',
        characterId: 'slot',
        characterIdType: 'bound-agent',
      },
    },
    {
      pathname: '/character-create',
      params: {
        characterId: 'slot',
        characterIdType: 'local-draft-pending',
        skitForkId: 'copy',
      },
    },
  ]);
});

test('keeps a cast member editable after its character was deleted', async () => {
  const slot = {
    id: 'slot',
    type: SkitCharacterType.Npc,
    card: createSkitCharacterCard({ nickname: '阿初' }),
  };
  const story = createEmptyDraft();
  const bound = { ...slot, agent_user_id: '1', is_owned_blueprint: true };
  const draft = { ...story, profile: { ...story.profile, characters: [bound] } };
  useSkitCreateStore.getState().loadForEdit({ draft, skitUserId: '2' });
  openMember('slot'); // the slot's previous member
  patchMember('slot', { userFields: { introduction: '旧的简介' } });
  fakeServer(({ url }) =>
    url === '/creation/getDraft'
      ? { success: false, error: '作品不存在' }
      : { data: { items: [] } },
  );
  await openCreationEditor({ user_id: '1', character_id: 'slot' });
  expect(useSkitCreateStore.getState().draft.profile.characters).toEqual([slot]);
  expect(openedPages).toMatchObject([{ params: { characterIdType: 'local-draft' } }]);

  // The author saves the member, types more, and then returns to the saved story.
  openMember('slot', slot.card);
  expect(readMember('slot').draft.userFields.nickname).toBe('阿初');
  patchMember('slot', { profile: { 年龄: '二十岁' } });
  moveMember('slot', 'slot');
  patchMember('slot', { userFields: { introduction: '没存的简介' } });
  useSkitCreateStore.getState().discardUnsaved();
  await openCreationEditor({ user_id: '1', character_id: 'slot' });
  expect(readMember('slot').draft.userFields.introduction).toBe('没存的简介');

  // The author has replaced the member before the response arrives.
  const replaced = { ...story.profile, characters: [{ ...bound, agent_user_id: '3' }] };
  useSkitCreateStore.getState().patchDraft((skit) => ({ ...skit, profile: replaced }));
  await openCreationEditor({ user_id: '1', character_id: 'slot' });
  expect(useSkitCreateStore.getState().draft.profile).toBe(replaced);
  expect(openedPages).toHaveLength(2);
});

test("shows the current data of cast members in the viewer's copy of a story", async () => {
  const slot = (id: string, agent_user_id: string): SkitCastSlot => ({
    id,
    agent_user_id,
    type: SkitCharacterType.Npc,
    card: createSkitCharacterCard({ nickname: `剧中${id}`, avatar_url: 'own.jpg' }),
    is_owned_blueprint: true,
  });
  // Eleven characters, one more than a request may contain. The first one has two cast slots.
  const characters = [...Array(11).keys(), 0].map((id, index) => slot(`${index}`, `a${id}`));
  const { userFields, profile, voice } = createEmptyDraft();
  let isBroken = false;
  const requests = fakeServer(({ url, data }) => {
    if (url === '/forkCustom/getSettings') {
      const settings = { userFields, profile: { ...profile, characters }, voice };
      return { data: { settings, nickname: '', agent_mode: 'skit' } };
    }
    if (isBroken) return { status: 500, error: '系统繁忙' };
    const { userIds } = typeof data === 'string' ? JSON.parse(data) : data;
    const items = userIds.map((agent_user_id: string) => ({
      agent_user_id,
      is_owned_blueprint: agent_user_id === 'a0',
      card:
        agent_user_id === 'a2'
          ? null
          : createSkitCharacterCard({ nickname: '本名', avatar_url: `${agent_user_id}.jpg` }),
    }));
    return { data: { items } };
  });
  await openCreationEditor({ user_id: 'copy', fork_custom: true });

  const cast = useSkitCreateStore.getState().draft.profile.characters;
  expect(cast.map(({ card }) => card.userFields.avatar_url)).toEqual(
    characters.map(({ agent_user_id: id }) => (id === 'a2' ? 'own.jpg' : `${id}.jpg`)),
  );
  expect(cast[1]?.card.userFields.nickname).toBe('剧中1');
  expect(cast.flatMap((member) => (member.is_owned_blueprint ? member.id : []))).toEqual([
    '0',
    '11',
  ]);
  expect(requests.map(({ url }) => url)).toEqual([
    '/forkCustom/getSettings',
    '/skits/getCastSource',
    '/skits/getCastSource',
  ]);
  isBroken = true;
  await openCreationEditor({ user_id: 'copy', fork_custom: true });
  fakeServer(() => ({ status: 500 }));
  await openCreationEditor({ user_id: 'copy', fork_custom: true });
  const page = { pathname: '/skit-create-step2', params: { forkUserId: 'copy' } };
  expect(openedPages).toEqual([page, page, page]);
});

test('opens a story whose characters no longer exist, even if the server omits the empty list', async () => {
  const { userFields, profile, voice } = createEmptyDraft();
  const card = createSkitCharacterCard({ nickname: '林晚' });
  const characters = [{ id: '1', agent_user_id: 'gone', type: SkitCharacterType.Npc, card }];
  const settings = { userFields, profile: { ...profile, characters }, voice };
  const fork = { settings, agent_mode: 'skit' };
  fakeServer(({ url }) => ({ data: url === '/forkCustom/getSettings' ? fork : {} }));
  await openCreationEditor({ user_id: 'without characters', fork_custom: true });
  expect(useSkitCreateStore.getState().draft.profile.characters).toMatchObject([{ card }]);
});
