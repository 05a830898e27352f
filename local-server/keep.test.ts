import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WorldKeeper } from './keep';

const tempFolder = mkdtempSync(join(tmpdir(), 'world-'));
const folder = join(tempFolder, 'kept');
afterAll(() => rmSync(tempFolder, { recursive: true }));

const withdrawal = { amount: 500, contact_type: 'qq', contact_account: '1234567' } as const;
const post = { authorId: '1001', content: '下雨了' };
const findFile = () => readdirSync(folder).find((name) => /^world-\w+$/.test(name)) ?? '';

test('after a crash, a world continues with its sign-ins, images and planned tasks', async () => {
  const keeper = new WorldKeeper(folder);
  const { earnings, uploads, users } = keeper.world;
  const account = users.add({ phone: '13900000001', earnings: 900 });
  const { token } = users.startSession(account);
  earnings.apply(account.user, withdrawal);
  const picture = uploads.store('avatars', new File(['a face'], 'a.png'), 'png');
  await keeper.save();

  const { world } = new WorldKeeper(folder);
  const restored = world.users.findByToken(token);
  expect(restored?.user).toMatchObject({
    phone: '13900000001',
    earnings_status: 'withdraw_frozen',
  });
  world.agenda.finish();
  expect(restored?.user).toMatchObject({ earnings: 400, earnings_status: 'normal' });
  expect(await world.uploads.find(picture)?.text()).toBe('a face');

  expect(statSync(folder).mode & 0o777).toBe(0o700);
  expect(readFileSync(join(folder, findFile())).includes('lumo2024')).toBe(false);
});

test.each([
  { reason: 'starts with new data' },
  { reason: 'is damaged' },
  { reason: "plans a task that this code doesn't have" },
])(
  'keeps the previous data and never uses an id twice when the world $reason',
  async ({ reason }) => {
    const previous = new WorldKeeper(folder, true);
    const { agenda, earnings, posts, users } = previous.world;
    const { user } = users.add({ earnings: 900 });
    earnings.apply(user, withdrawal);
    for (const task of agenda.tasks) if (reason.startsWith('plans')) task.method = 'settleByHand';
    await previous.save();
    for (let i = 0; i < 990; i++) posts.add(post); // uses up most of the reserved ids
    await previous.save();
    // The crash comes before the next save.
    const unsavedIds = Array.from({ length: 20 }, () => posts.add(post).id);

    const file = join(folder, findFile());
    const content = readFileSync(file);
    if (reason === 'is damaged') content.fill(0, content.length - 9);
    writeFileSync(file, content);
    const next = new WorldKeeper(folder, reason === 'starts with new data');
    await next.save();
    const backupPath = next.statusMessage.match(/The previous data is in (.+)\.$/)?.[1] ?? '';
    expect(readFileSync(backupPath)).toEqual(content);
    expect(Number(next.world.posts.add(post).id)).toBeGreaterThan(Number(unsavedIds.at(-1)));
  },
);
