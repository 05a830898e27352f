import { AgentAccessPermit } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import { EnergyMath } from '@/shared/energy/math';
import type { UserTaskDetail, UserTaskListItem } from '@/shared/energy/task-records';
import { UPLOAD_IMAGE_MIMES } from '@/shared/media/upload-images';
import { getSystemConfigCodeDefault } from '@/shared/system-config/registry';
import type { BlueprintListItem, LikedWork, MyCreationCounts } from '@/shared/works/records';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';
import type { ServerUser } from './world/users';

const world = createWorld();
const server = createServer({ world });

function join(fields: Partial<ServerUser> = {}) {
  const account = world.users.add(fields);
  const { token } = world.users.startSession(account);
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  const readAll = async <Row extends { created_at: number }>(path: string) => {
    const rows: Row[] = [];
    for (;;) {
      const cursor = rows.length > 0 ? `&cursor=${rows.at(-1)?.created_at}` : '';
      const page = await call<{ items: Row[]; pageSize: number }>(path + cursor);
      rows.push(...page.items);
      if (page.items.length < page.pageSize) return rows;
    }
  };
  return { user: account.user, call, readAll };
}

const energyLogsPath = '/energy/getLogs?';
const earningsLogsPath = '/energy/getLogs?energy_type=earnings';

test('the ledger entries add up to each balance', async () => {
  const creator = join({ earnings: 300.25 });
  const friend = join({ energy: 1 });
  const { creatingUserId: targetUserId } = await creator.call<{ creatingUserId: string }>(
    '/creation/createBlueprint',
    {
      creationDraft: {
        ...CHARACTER_DRAFT_EXAMPLE,
        content_tag_ids: ['1'],
        access_permit: AgentAccessPermit.Public,
      },
    },
  );
  await creator.call(`/creation/publish?targetUserId=${targetUserId}`, {});
  world.agenda.finish();

  await friend.call('/promotion-invite/claim', { invite_code: ` ${creator.user.public_user_id} ` });
  const chat = await friend.call<{ sessionId: string }>('/chat/addFriend', {
    userId: targetUserId,
  });
  await friend.call('/chat/generateQuickOptions', chat); // this use earns the creator nothing
  const work = world.works.find(targetUserId);
  for (let turn = 0; turn < 25; turn += 1) {
    world.energy.charge(friend.user, 1, { type: 'agent_message', work });
  }
  await creator.call('/check-in/checkIn', {});
  await creator.call('/user-earnings/convertToEnergyPack', { amount: 100.1 });
  await creator.call('/user-earnings/applyWithdraw', {
    amount: 200,
    contact_type: 'qq',
    contact_account: '10001',
  });
  world.agenda.finish();

  for (const { user, readAll } of [creator, friend]) {
    const lines = [
      ...(await readAll<EnergyLogEntry>(energyLogsPath)),
      ...(await readAll<EnergyLogEntry>(earningsLogsPath)),
    ];
    for (const pool of ['energy', 'energy_pack', 'earnings'] as const) {
      const amounts = lines.filter((line) => line.energy_type === pool).map((line) => line.amount);
      expect(EnergyMath.add(...amounts)).toBe(user[pool]);
    }
    expect(new Set(lines.map(({ created_at }) => created_at)).size).toBe(lines.length);
  }
  const shares = await creator.readAll<EnergyLogEntry>(
    `${earningsLogsPath}&log_type=creator_commission`,
  );
  expect(shares).toHaveLength(25);
  const consumed = await friend.readAll<EnergyLogEntry>(`${energyLogsPath}category=consume`);
  expect(new Set(consumed.map(({ type }) => type))).toEqual(
    new Set(['agent_message', 'quick_options_generate']),
  );
});

test('a check-in streak grows daily, pays once a day and ends after a missed day', async () => {
  const { user, call } = join();
  const year = new Date().toISOString().slice(0, 4); // as `month`, it matches the whole year
  const status = () => call<CheckInStatus>(`/check-in/getStatus?month=${year}`);
  for (let day = 1; day <= 5; day += 1) {
    world.checkIns.moveBackOneDay(user);
    await call('/check-in/checkIn', {});
    await call('/check-in/checkIn', {}); // a retry after a lost response
  }
  expect(await status()).toMatchObject({
    checked_in_today: true,
    consecutive_days: 5,
    today_reward: 60,
    total_energy_gained: 180,
  });
  world.checkIns.moveBackOneDay(user);
  expect(await status()).toMatchObject({ can_check_in_today: true, consecutive_days: 5 });
  world.checkIns.moveBackOneDay(user);
  expect(await status()).toMatchObject({ consecutive_days: 0, today_reward: 30 });
});

test('earnings are frozen until a withdrawal is paid or rejected', async () => {
  const { user, call } = join({ earnings: 250 });
  const apply = (amount: number, contact_account = 'lumo_friend') =>
    call('/user-earnings/applyWithdraw', { amount, contact_type: 'wechat', contact_account });
  await expect(apply(199)).rejects.toThrow('单笔提现至少 200 能量');
  await expect(apply(251)).rejects.toThrow('收益余额不足');
  await expect(apply(220, '')).rejects.toThrow('微信号');
  await apply(220);
  await expect(apply(220)).rejects.toThrow('已有进行中的提现');
  await expect(call('/user-earnings/convertToEnergyPack', { amount: 1 })).rejects.toThrow('提现');
  world.earnings.settle(user, '加不上好友');
  expect(user).toMatchObject({ earnings: 250, earnings_status: 'normal' });
  await apply(220);
  world.agenda.finish();
  expect(user).toMatchObject({ earnings: 30, earnings_status: 'normal' });
  for (const amount of [0, -5, 30.01, '']) {
    await expect(call('/user-earnings/convertToEnergyPack', { amount })).rejects.toThrow();
  }
});

test("a task pays for each complete proof, and rejected proofs don't count towards its limit", async () => {
  const { user, call } = join({ energy_pack: 0 });
  const submit = (text_content: string) =>
    call('/user-task/submit', { user_task_id: 'feedback', text_content, image_urls: [] });
  const remaining = async () => {
    const { items } = await call<{ items: UserTaskListItem[] }>('/user-task/getList');
    return items.find(({ user_task_id }) => user_task_id === 'feedback')?.remaining_total;
  };
  await submit('不好用');
  expect(await remaining()).toBe(4);
  world.agenda.finish();
  expect(await remaining()).toBe(5);
  for (let turn = 0; turn < 5; turn += 1) await submit('点开角色主页以后，返回键没有反应');
  await expect(submit('再来一次，看看还能不能提交')).rejects.toThrow('已达提交上限');
  world.agenda.finish();
  expect(user.energy_pack).toBe(100);
  const { my_submissions } = await call<UserTaskDetail>(
    '/user-task/getDetail?user_task_id=feedback',
  );
  expect(my_submissions.map(({ status }) => status)).toEqual([
    ...Array(5).fill('approved'),
    'rejected',
  ]);
});

test('a proof can be an image in any supported format, but no other file', async () => {
  const { token } = world.users.startSession(world.users.add({}));
  const upload = async (types: readonly string[]) => {
    const body = new FormData();
    for (const type of types) body.append('images', new File(['1'], 'proof', { type }));
    const headers = { Authorization: `Bearer ${token}` };
    const request = { method: 'POST', headers, body };
    return (await server.request('/api/user-task/uploadImages', request)).json();
  };
  const { data } = await upload(UPLOAD_IMAGE_MIMES);
  expect(data.image_urls).toHaveLength(UPLOAD_IMAGE_MIMES.length);
  expect(await upload(['image/png', 'text/html'])).toMatchObject({ success: false });
});

test('a new account starts with the configured energy, and an invitation rewards both users once', async () => {
  const [inviter, friend] = [join(), join()];
  const claim = (who: typeof friend, invite_code = inviter.user.public_user_id) =>
    who.call('/promotion-invite/claim', { invite_code });
  expect(inviter.user.public_user_id).toMatch(/^\d+$/);
  await expect(claim(inviter)).rejects.toThrow('自己');
  await expect(claim(friend, '123')).rejects.toThrow('不存在');
  const initial = Number(getSystemConfigCodeDefault('user.registration_energy_grant'));
  expect([inviter.user.energy_pack, friend.user.energy_pack]).toEqual([initial, initial]);
  await claim(friend);
  await expect(claim(friend)).rejects.toThrow('已领取');
  const withReward = initial + Number(getSystemConfigCodeDefault('promotion.invite_energy_grant'));
  expect([inviter.user.energy_pack, friend.user.energy_pack]).toEqual([withReward, withReward]);
});

test("a user's own works are listed and counted by their state", async () => {
  const { call, readAll } = join();
  const create = async (nickname: string, access_permit: AgentAccessPermit) => {
    const { userFields, ...rest } = CHARACTER_DRAFT_EXAMPLE;
    const creationDraft = {
      ...rest,
      userFields: { ...userFields, nickname },
      content_tag_ids: ['1'],
      access_permit,
    };
    const response = await call<{ creatingUserId: string }>('/creation/createBlueprint', {
      creationDraft,
    });
    return response.creatingUserId;
  };
  const list = async (query: string) => {
    const path = `/chat/getBlueprintAgentList?scope=my_creations&${query}`;
    return (await call<{ items: BlueprintListItem[] }>(path)).items.map((work) => work.nickname);
  };
  await create('草稿', 'public');
  const privateWorkId = await create('私密', 'private');
  await call(`/creation/publish?targetUserId=${privateWorkId}`, {});
  const submittedWorkId = await create('送审', 'public');
  await call(`/creation/publish?targetUserId=${submittedWorkId}`, {});

  expect(await list('listKind=draft')).toEqual(['草稿']);
  expect(await list('accessPermit=private')).toEqual(['私密']);
  expect(await list('accessPermit=public')).toEqual(['送审']);
  const counts = (mode: string) =>
    call<MyCreationCounts>(`/chat/getMyCreationCounts?agentMode=${mode}`);
  expect(await counts('all')).toEqual({ draft: 1, private: 1, public: 1 });
  expect(await counts('skit')).toEqual({ draft: 0, private: 0, public: 0 });

  for (const userId of [submittedWorkId, privateWorkId])
    await call('/works/toggleLike', { userId });
  const liked = await readAll<LikedWork>('/works/getLikedList?limit=1');
  expect(liked.map(({ nickname }) => nickname)).toEqual(['私密', '送审']);
});
