import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { AgentAccessPermit, DiyAppearanceKind } from '@/shared/chat/sessions';
import type { CreationBlueprintDraft, CreationVersionItem } from '@/shared/creation/blueprint';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import type { BlueprintListItem, WorkOverview } from '@/shared/works/records';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

const world = createWorld();
const server = createServer({ world });

function signInNew() {
  const { token } = world.users.startSession(world.users.add({ energy_pack: 5 }));
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  return {
    call,
    create: async (creationDraft: CharacterDraft) => {
      const response = await call<{ creatingUserId: string }>('/creation/createBlueprint', {
        creationDraft,
      });
      return response.creatingUserId;
    },
    edit: (id: string) => call<CreationBlueprintDraft>(`/creation/getDraft?targetUserId=${id}`),
    post: <T>(action: string, id: string, body = {}) =>
      call<T>(`/creation/${action}?targetUserId=${id}`, body),
    versions: async (id: string) => {
      const path = `/creation/listVersions?targetUserId=${id}`;
      return (await call<{ items: CreationVersionItem[] }>(path)).items;
    },
    introductionOf: async (id: string) =>
      (await call<WorkOverview>(`/works/getOverview?userId=${id}`)).introduction,
  };
}

function makeDraft(
  introduction: string,
  access_permit: AgentAccessPermit = AgentAccessPermit.Public,
): CharacterDraft {
  const draft = structuredClone(CHARACTER_DRAFT_EXAMPLE);
  draft.userFields.introduction = introduction;
  return { ...draft, access_permit, content_tag_ids: ['1'] };
}

test('accepts a draft without a list of images, but refuses an invalid opening', async () => {
  const { call, create, post } = signInNew();
  const { intro_images, ...userFields } = makeDraft('没有照片').userFields;
  const id = await create({ ...makeDraft(''), userFields } as CharacterDraft);
  await post('publish', id);
  world.agenda.finish();
  const { items } = await call<{ items: BlueprintListItem[] }>(
    '/chat/getBlueprintAgentList?limit=50',
  );
  expect(items.find(({ user_id }) => user_id === id)).toMatchObject({ intro_images: [] });

  const prologue = { ...makeDraft('').prologue, contents: [null] };
  for (const scene of [{ prologue }, { minichat_prologue: prologue }]) {
    const draft = { ...makeDraft(''), ...scene };
    await expect(post('saveDraft', id, { draft })).rejects.toThrow('草稿内容不完整');
  }
});

test('other users see each version of a work only after it has passed review', async () => {
  const [creator, other] = [signInNew(), signInNew()];
  const id = await creator.create(makeDraft('初稿'));
  await expect(other.introductionOf(id)).rejects.toThrow('不存在');
  await expect(other.edit(id)).rejects.toThrow('不是你创作的');
  await expect(other.post('saveDraft', id, { draft: makeDraft('别人的') })).rejects.toThrow();

  const submit = () => creator.post('publish', id, { draft: makeDraft('第一版') });
  expect(await submit()).toEqual({ submitted_for_review: true });
  expect(await submit()).toEqual({ submitted_for_review: true }); // a retry after a lost response
  await expect(other.introductionOf(id)).rejects.toThrow('不存在');
  world.agenda.finish();
  expect(await other.introductionOf(id)).toBe('第一版');
  expect(await creator.versions(id)).toHaveLength(1);

  await creator.post('saveDraft', id, { draft: makeDraft('还没写完') });
  expect(await other.introductionOf(id)).toBe('第一版');
  expect(await creator.introductionOf(id)).toBe('第一版');
  expect(await creator.edit(id)).toMatchObject({
    draft: { userFields: { introduction: '还没写完' } },
    current_public_version_id: 1,
    has_local_draft: true,
  });
  await creator.post('publish', id, { draft: makeDraft('第二版') });
  expect(await other.introductionOf(id)).toBe('第一版');
  expect(await creator.introductionOf(id)).toBe('第二版');
});

test('a version with contact details for another service is rejected, and can be restored as the draft', async () => {
  const creator = signInNew();
  const id = await creator.create(makeDraft('QQ群号：123456'));
  await creator.post('publish', id);
  world.agenda.finish();
  const rejected = await creator.edit(id);
  expect(rejected).toMatchObject({
    current_version_id: null,
    pending_review_version_status: 'rejected',
    has_local_draft: false,
  });
  await creator.post('saveDraft', id, { draft: makeDraft('另起一稿') });
  await creator.post('restoreDraftFromVersion', id, {
    creationVersionId: rejected.pending_review_version_id,
  });
  expect(await creator.edit(id)).toMatchObject({
    draft: { userFields: { introduction: 'QQ群号：123456' } },
    pending_review_version_id: null,
    has_local_draft: true,
  });
});

test('the review takes neither random letters of an id nor the mention of an app for contact details', async () => {
  const creator = signInNew();
  const draft = makeDraft('她没回微信');
  draft.profile.线索 = [{ id: '7aQqK2xd9f', text: '一把伞' }];
  const id = await creator.create(draft);
  await creator.post('publish', id);
  world.agenda.finish();
  expect(await creator.introductionOf(id)).toBe('她没回微信');
  expect(await creator.edit(id)).toMatchObject({ pending_review_version_status: null });
});

test('deleting a work ends its review', async () => {
  const { call, create, post } = signInNew();
  const id = await create(makeDraft('第一版'));
  await post('publish', id);
  await post('deleteBlueprint', id);
  world.agenda.finish();
  expect(await call('/notifications/getList?scene=system_message')).toMatchObject({ items: [] });
});

test('cancelling a review makes the submitted version the draft again', async () => {
  const [creator, other] = [signInNew(), signInNew()];
  const id = await creator.create(makeDraft('私密', AgentAccessPermit.Private));
  expect(await creator.post('publish', id)).toEqual({ submitted_for_review: false });
  await creator.post('publish', id, { draft: makeDraft('公开') });
  await creator.post('saveDraft', id, { draft: makeDraft('审核时改的') });
  await creator.post('cancelReview', id);
  world.agenda.finish();
  await expect(other.introductionOf(id)).rejects.toThrow('不存在');
  expect(await creator.edit(id)).toMatchObject({
    draft: { userFields: { introduction: '公开' } },
    current_public_version_id: 1,
    has_local_draft: true,
  });

  await creator.post('publish', id);
  world.agenda.finish();
  const [, first] = await creator.versions(id);
  await creator.post('restoreDraftFromVersion', id, { creationVersionId: first?.version_id });
  expect((await creator.edit(id)).draft.userFields.introduction).toBe('私密');
  expect(await other.introductionOf(id)).toBe('公开');
});

test('other users keep their copy of the last public version after a work has become private', async () => {
  const [creator, owner] = [signInNew(), signInNew()];
  const id = await creator.create(makeDraft('旧版'));
  await creator.post('publish', id);
  world.agenda.finish();
  const friend = await owner.call<ChatAddFriendResult>('/chat/addFriend', { userId: id });
  const { sessionId, toUserId } = friend;
  await creator.post('publish', id, { draft: makeDraft('公开') });
  world.agenda.finish();
  const draft = makeDraft('私密', AgentAccessPermit.Private);
  const images = { intro_images: ['私密.webp'], chat_backgrounds: ['私密.webp'] };
  Object.assign(draft.userFields, { nickname: '私密的名字', ...images });
  await creator.post('publish', id, { draft });
  world.agenda.finish(); // the character posts a picture
  const upgrade = { sessionId, toUserId, targetVersionId: `${id}-v2` };
  await owner.call('/chat/upgradeForkedAgent', upgrade);
  const background = { kind: DiyAppearanceKind.ChatBackground, target_user_id: toUserId };
  await owner.call('/diyAppearance/update', { ...background, reset: true });
  const chat = await owner.call<ChatSessionInfo>(`/chat/getSessionInfo?sessionId=${sessionId}`);
  expect(chat.toUser).toMatchObject({ introduction: '公开', upgrade_available: false });
  expect(await owner.introductionOf(id)).toBe('公开');
  const profile = await owner.call(`/users/getById?userId=${id}`);
  expect(profile).toMatchObject({ introduction: '公开', agent_public_version_id: 2 });
  const moments = await owner.call('/confessions/getPublicList');
  const original = await owner.call(`/forkCustom/getBlueprintSettings?forkUserId=${toUserId}`);
  expect(JSON.stringify([chat, profile, moments, original])).not.toContain('私密');
});

test("a deleted work disappears from its creator's works, and its id is not reused", async () => {
  const creator = signInNew();
  const ids = [await creator.create(makeDraft('一')), await creator.create(makeDraft('二'))];
  await creator.post('publish', ids[1] ?? '');
  await creator.post('deleteBlueprint', ids[1] ?? '');
  world.agenda.finish();
  ids.push(await creator.create(makeDraft('三')));
  expect(new Set(ids).size).toBe(3);
  const path = '/chat/getBlueprintAgentList?scope=my_creations';
  const { items } = await creator.call<{ items: BlueprintListItem[] }>(path);
  expect(items.map(({ introduction }) => introduction)).toEqual(['三', '一']);
});
