import { ChatMessageType, ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessagesPage } from '@/shared/chat/records';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { DiyAppearanceKind } from '@/shared/chat/sessions';
import type { EnergyBalances } from '@/shared/energy/math';
import type { SelectableLlmModel } from '@/shared/generation/selectable-models';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

const world = createWorld();
const server = createServer({ world });

/** Opens the first ready-made account's chat with a character. */
async function openChat(key: string) {
  const [account] = world.users.accounts;
  const token = account && world.users.startSession(account).token;
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  const { sessionId, toUserId } = await call<{ sessionId: string; toUserId: string }>(
    '/chat/addFriend',
    { userId: world.works.findByKey(key)?.userId },
  );
  const getPeer = async () =>
    (await call<ChatSessionInfo>(`/chat/getSessionInfo?sessionId=${sessionId}`)).toUser;
  return {
    call,
    getPeer,
    setBackground: (image_url: string) =>
      call('/diyAppearance/update', {
        kind: DiyAppearanceKind.ChatBackground,
        target_user_id: toUserId,
        image_url,
      }),
    upgradeTo: (targetVersionId: string) =>
      call('/chat/upgradeForkedAgent', { sessionId, toUserId, targetVersionId }),
    /** Sends a message and returns the contents of the messages that followed, oldest first. */
    say: async (value: string) => {
      const contents = [{ type: ContentItemType.Text, value }];
      const content = MsgContentMaker.makeUserOrAgentByFront({ contents });
      await call('/chat/sendMessage', { sessionId, content });
      world.agenda.finish();
      const page = await call<ChatMessagesPage>(`/chat/getMessages?sessionId=${sessionId}`);
      const items = page.items ?? [];
      const sentIndex = items.findIndex((row) => row.content.messageId === content.messageId);
      return items
        .slice(0, sentIndex)
        .reverse()
        .map((row) => row.content);
    },
  };
}

test('a copy stays as it is until its owner accepts the new version', async () => {
  const { getPeer, setBackground, upgradeTo } = await openChat('wu-ya');
  const before = await getPeer();
  expect(before.upgrade_available).toBe(false);
  world.agenda.finish();
  const offered = await getPeer();
  expect(offered).toMatchObject({
    introduction: before.introduction,
    upgrade_available: true,
    upgrade_target_public_version_id: 2,
  });
  await expect(upgradeTo('another')).rejects.toThrow('这个更新已过期');

  // Changing an image counts as an edit, so that the app can warn before an upgrade replaces it.
  await setBackground('sea.webp');
  expect(await getPeer()).toMatchObject({
    chat_backgrounds: ['sea.webp'],
    fork_last_edited_at: expect.any(Number),
  });
  await upgradeTo(String(offered.upgrade_target_version_id));
  const after = await getPeer();
  expect(after).toMatchObject({
    upgrade_available: false,
    current_public_version_id: 2,
    fork_last_edited_at: null,
  });
  expect(after.chat_backgrounds).not.toEqual(['sea.webp']);
  expect(after.introduction).not.toBe(before.introduction);
});

test('saving the newest settings of a work into its copy counts as an upgrade', async () => {
  const { call, getPeer } = await openChat('wu-ya');
  const { user_id } = await getPeer();
  const work = world.works.findByKey('wu-ya');
  if (!work) throw new Error('No such work');
  world.works.goLive(work, { number: 9, draft: work.draft, savedAt: Date.now() });
  expect(await getPeer()).toMatchObject({ upgrade_available: true });
  const path = (name: string) => `/forkCustom/${name}?forkUserId=${user_id}`;
  await call(path('saveSettings'), await call<object>(path('getSettings')));
  expect(await getPeer()).toMatchObject({ upgrade_available: true });
  await call(path('saveSettings'), await call<object>(path('getBlueprintSettings')));
  expect(await getPeer()).toMatchObject({ upgrade_available: false, current_public_version_id: 9 });
});

test('the cost of a reply depends on the chosen model', async () => {
  const { call, say } = await openChat('han-shifu');
  const { items } = await call<{ items: SelectableLlmModel[] }>('/chat/getSelectableLlmModels');
  const costs: number[] = [];
  for (const model_row_id of ['', 'no-longer-offered', ...items.map((item) => item.model_row_id)]) {
    await call('/users/updateUserHabit', { user_habit: { generate_chat: { model_row_id } } });
    const before = await call<EnergyBalances>('/users/getMe');
    await say('在吗');
    const after = await call<EnergyBalances>('/users/getMe');
    costs.push(before.energy + before.energy_pack - after.energy - after.energy_pack);
  }
  const [base = 0, unknown, standard, light = 0, rich = 0] = costs;
  expect([unknown, standard]).toEqual([base, base]);
  expect(light).toBeLessThan(base);
  expect(rich).toBeGreaterThan(base);
});

test('a creation helper runs the skill that the user asks for', async () => {
  const { getPeer, say } = await openChat('ling-qi');
  expect((await getPeer()).nameBadges).toHaveLength(1);
  expect(await say('帮主角起名')).toMatchObject([
    { execute: { skillId: 'suggest_names' }, contents: [] },
    { type: ChatMessageType.SystemSkillReturn, skillId: 'suggest_names' },
    { contents: [{ value: expect.stringContaining('沈听雪') }] },
  ]);
  const ideas = { execute: { skillId: 'suggest_ideas' } };
  expect((await say('帮我创建一个角色'))[0]).toMatchObject(ideas);
  expect((await say('你是谁创作的'))[0]).not.toMatchObject(ideas);
});

test.each([
  ['a phone number', '打给我：13800000001', ['user-or-agent:message', 'warning']],
  ['a message that is too long', '很长'.repeat(501), ['error']],
])('%s triggers a notice', async (_, text, expected) => {
  const { say } = await openChat('han-shifu');
  const rows = await say(text);
  expect(rows.map((row) => ('level' in row ? row.level : row.type))).toEqual(expected);
});
