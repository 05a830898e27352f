import type {
  DivinationCreateResult,
  DivinationRecord,
  InterpretResult,
  InterpretTask,
} from '@/shared/divination/records';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';
import { getHexagram } from './world/divinations/hexagrams';
import { explainLines } from './world/divinations/interpret';

const world = createWorld();
const server = createServer({ world });
const QUESTION = '今年适合换一份工作吗？';

const callAs =
  (token?: string) =>
  <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });

function join() {
  const account = world.users.add({});
  return { ...createClient(world.users.startSession(account).token), user: account.user };
}

function createClient(token?: string) {
  const call = callAs(token);
  const ask = (question = QUESTION) =>
    call<DivinationCreateResult>('/divinations/create', { question });
  const toss = (id: unknown, primaryYaoValues: number[]) =>
    call(`/divinations/updateHexagramResultIds?divinationId=${id}`, { primaryYaoValues });
  const read = (id: unknown) => call<DivinationRecord>(`/divinations/getById?divinationId=${id}`);
  const list = async (keyword = '') => {
    const path = `/divinations/getListByUserId?keyword=${encodeURIComponent(keyword)}`;
    return (await call<{ items: DivinationRecord[] }>(path)).items.map((row) => row.question);
  };
  return { call, ask, toss, read, list };
}

test('lines are read from the bottom up, and all 64 hexagrams differ', () => {
  expect(getHexagram([7, 7, 7, 8, 8, 8]).fullName).toBe('地天泰');
  expect(getHexagram([8, 8, 8, 7, 7, 7]).fullName).toBe('天地否');
  expect(getHexagram([7, 8, 8, 8, 7, 8]).fullName).toBe('水雷屯');
  const names = Array.from({ length: 64 }, (_, bits) => {
    const lines = Array.from({ length: 6 }, (_, line) => ((bits >> line) & 1 ? 7 : 8));
    return getHexagram(lines).name;
  });
  expect(new Set(names).size).toBe(64);
});

test.each([
  [[7, 7, 7, 8, 8, 8], ['六爻安静']],
  [
    [7, 9, 7, 8, 8, 8],
    ['九二', '包荒', '走向「明夷」'],
  ],
  [
    [9, 7, 7, 8, 8, 6],
    ['初九、上六', '以上面一爻为主', '城复于隍'],
  ],
  [
    [9, 9, 9, 8, 8, 8],
    ['初九、九二、九三', '元亨，利牝马之贞'],
  ],
  // If four lines change, the reading quotes the two unchanged lines of the resulting hexagram.
  [
    [9, 9, 9, 6, 8, 8],
    ['四爻在动', '以下面一爻为主', '六五', '贞疾，恒不死'],
  ],
  [
    [9, 9, 9, 9, 9, 9],
    ['用九', '群龙无首'],
  ],
])('the reading of the lines %j depends on how many of them change', (lines, words) => {
  for (const word of words)
    expect(explainLines({ question: '', category: 'OTHER', lines })).toContain(word);
});

test('a guest can complete a divination, and finds it in the history after signing in', async () => {
  const guest = createClient();
  const { divination_id: id } = await guest.ask();
  await expect(guest.call('/interpret/getTasks', { divinationId: id })).rejects.toThrow('尚未生成');
  await expect(guest.toss(id, [7, 7, 7, 8, 8])).rejects.toThrow('卦象不完整');
  await guest.toss(id, [7, 9, 7, 8, 8, 8]);
  await guest.toss(id, [7, 9, 7, 8, 8, 8]); // a retry after a lost response
  await expect(guest.toss(id, [7, 7, 7, 8, 8, 8])).rejects.toThrow('已经成卦');

  const { tasks } = await guest.call<{ tasks: InterpretTask[] }>('/interpret/getTasks', {
    divinationId: id,
  });
  let result: unknown;
  for (const { action } of tasks) {
    const response = guest.call<{ result: unknown }>('/interpret/execTask', {
      divinationId: id,
      action,
      prevResult: result,
    });
    setTimeout(() => world.agenda.finish(), 20);
    ({ result } = await response);
  }
  const { interpretation, conclusion } = result as InterpretResult;
  expect(interpretation).toContain('地天泰');
  expect(conclusion).toContain(QUESTION.replace('？', ''));
  expect(await guest.read(id)).toMatchObject({
    interpret_progress: 'SUCCESS',
    interpret_result: result,
    hexagram_result: { changingHexagram: { chineseName: '明夷' } },
  });

  const member = join();
  await member.read(id);
  expect(await member.list()).toEqual([QUESTION]);
  expect(await join().read(id)).toBeUndefined();
  await expect(guest.read(id)).rejects.toThrow('请先登录');
});

test('a user who repeats a question gets the same lines', async () => {
  const { ask, toss, call, list } = join();
  const first = await ask();
  expect(first.hexagram_reuse).toBeUndefined();
  expect((await ask()).hexagram_reuse).toBeUndefined(); // the first question has no lines to reuse
  await toss(first.divination_id, [6, 7, 8, 9, 7, 8]);
  expect((await ask(` 今年 适合换一份工作吗?? `)).hexagram_reuse).toMatchObject({
    source_divination_id: first.divination_id,
    cluster_attempt: 3,
    primary_yao_values: [6, 7, 8, 9, 7, 8],
  });
  expect((await join().ask()).hexagram_reuse).toBeUndefined();

  await ask('下个月去哪里旅行比较好？');
  expect(await list('旅行')).toEqual(['下个月去哪里旅行比较好？']);
  const remove = () => call(`/divinations/delete?divinationId=${first.divination_id}`, {});
  await remove();
  await remove();
  expect(await list('工作')).toHaveLength(2);
});

test('after three meditations in a day, further ones earn less energy', async () => {
  const { call, user } = join();
  const before = user.energy_pack;
  const meditate = async (durationSeconds = 180) =>
    (await call<{ energy_gained: number }>('/meditations/complete', { durationSeconds }))
      .energy_gained;
  expect([await meditate(), await meditate(420), await meditate()]).toEqual([10, 14, 10]);
  expect([await meditate(), await meditate()]).toEqual([5, 2]);
  expect(user.energy_pack - before).toBe(41);
  await expect(meditate(2)).rejects.toThrow('时间太短');
});
