import type { InternalAxiosRequestConfig } from 'axios';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { createRandomPicker } from '../../../tests/createRandomPicker';

jest.mock('expo-router', () => ({ router: { navigate: () => {}, replace: () => {} } }));

/**
 * For a longer run: `SEED=200 RUNS=5000 npx jest unsavedTexts`. By default, the test runs for about
 * 3 seconds.
 */
const FIRST_SEED = Number(process.env.SEED ?? 1);
const RUNS = Number(process.env.RUNS ?? Number.POSITIVE_INFINITY);
const MAX_MS = process.env.RUNS ? Number.POSITIVE_INFINITY : 3000;
const STEPS = 40;

/** Loads the modules that are used for editing characters. */
const loadApp = async () => ({
  ...(await import('@/features/creation-kit/stores/draftTexts')),
  ...(await import('@/features/creation-kit/stores/openCharacterCreateEditor')),
  ...(await import('@/features/creation-kit/stores/useCharacterCreateStore')),
  ...(await import('@/platform/server/fakeServer')),
  ...(await import('@/platform/session/useGlobalAuthStore')),
  ...(await import('@/platform/session/userScopedStores')),
  ...(await import('@/platform/storage/AppStorage')),
  ...(await import('@/ui/overlays/dialog/answerDialog')),
  ...(await import('@/ui/overlays/dialog/useDialogStore')),
  ...(await import('./open-editor/openCreationEditor')),
  ...(await import('./publish/api')),
  ...(await import('./publish/assertNewest')),
  ...(await import('./publish/readOpenWork')),
  ...(await import('./publish/writeWork')),
});
type App = Awaited<ReturnType<typeof loadApp>>;

/** Loads a separate instance of the app with its own stores and storage. */
async function install(): Promise<App> {
  let app: App | undefined;
  await jest.isolateModulesAsync(async () => {
    app = await loadApp();
  });
  return app as App;
}

const makeDraft = (introduction: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, introduction },
});
const read = ({ userFields }: CharacterDraft) => userFields.introduction.trim();
const passTime = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** A text that a device has sent, and the texts that its user had seen by then. */
type Save = { text: string; device: Device; sentAt: number; seen: ReadonlySet<string> };
/** The server, and the texts that must not get lost. */
class World {
  readonly works = new Map<string, Save & { savedAt: number }>();
  /** For a discarded text, the key of its work. */
  readonly wanted = new Map<string, number | null>();
  readonly steps: string[] = [];
  isFaulty = true;
  private readonly replaced = new Set<string>();
  /** The texts that later saves from the same device have overwritten, by work. */
  private readonly overwritten = new Map<string, string[]>();
  private readonly tried = new Set<string>();
  private time = 0;

  constructor(readonly pick: ReturnType<typeof createRandomPicker>) {}

  tick = () => ++this.time;

  /** Marks a text as replaced. It may be lost as soon as no work on the server contains it. */
  markReplaced(text: string): void {
    this.replaced.add(text);
    if (![...this.works.values()].some((work) => work.text === text)) this.wanted.delete(text);
  }

  /** The app drops the discarded texts of a work when it is saved, or left before its first save. */
  dropDiscarded(workKey: number): void {
    for (const [text, discardedFrom] of this.wanted) {
      if (discardedFrom === workKey) this.wanted.delete(text);
    }
  }

  private applySave(workId: string, save: Save): void {
    const before = this.works.get(workId);
    this.works.set(workId, { ...save, savedAt: this.tick() });
    this.steps.push(`    ${workId} = ${save.text}`);
    if (!before || before.text === save.text) return;
    // The test allows the loss of a text that a late save has overwritten. Its own device keeps it,
    // but only until another device saves the work.
    const isLate = before.savedAt > save.sentAt;
    const isOwn = before.device === save.device;
    const mayBeLost = isLate ? !isOwn : save.seen.has(before.text);
    if (mayBeLost || this.replaced.has(before.text)) this.markReplaced(before.text);
    const overwritten = this.overwritten.get(workId) ?? [];
    if (isOwn) this.overwritten.set(workId, [...overwritten, before.text]);
    else for (const text of overwritten) this.markReplaced(text);
  }

  answer(device: Device, { url = '', params, data }: InternalAxiosRequestConfig) {
    if (url.endsWith('List')) {
      return { data: { items: [...this.works.keys()].map((user_id) => ({ user_id })) } };
    }
    if (url.endsWith('getDraft')) {
      const work = this.works.get(params.targetUserId) as Save;
      device.received.set(params.targetUserId, work);
      return { data: { draft: makeDraft(work.text) } };
    }
    const { draft, creationDraft } = JSON.parse(data);
    const text = read(draft ?? creationDraft);
    const sentAt = this.tick();
    const workId = params?.targetUserId ?? `w${sentAt}`;
    const save = { text, device, sentAt, seen: new Set(device.seen) };
    const apply = () => this.applySave(workId, save);

    const lateOnce = this.tried.has(text) ? 'answered' : 'late';
    this.tried.add(text);
    const outcomes = [...Array(7).fill('answered'), 'unanswered', 'lost', lateOnce];
    const outcome = this.isFaulty ? this.pick(outcomes) : 'answered';
    if (outcome === 'late') setTimeout(apply, this.pick([40_000, 60_000, 100_000]));
    else if (outcome !== 'lost') apply();
    return outcome === 'answered' ? { data: { creatingUserId: workId } } : { status: 504 };
  }
}

const OFFER_LABELS = { discardUnsaved: '放弃', restoreDiscarded: '恢复' };

/** A device whose user only taps buttons that are shown. */
class Device {
  readonly seen = new Set<string>();
  /** The save that the server last returned for each work. */
  readonly received = new Map<string, Save>();
  private readonly sending = new Set<number>();
  private isEditing = false;

  constructor(
    private readonly name: string,
    private readonly app: App,
    private readonly world: World,
    private readonly userId: string,
  ) {
    app.fakeServer((request) => world.answer(this, request));
    this.signIn(userId);
  }

  private signIn(user_id: string): void {
    this.app.closeDialog();
    this.app.handleSignedInUser(user_id);
    this.app.useGlobalAuthStore.getState().setAuth({ token: user_id, user: { user_id } });
  }

  /** Simulates a restart of the app, which then loads the texts stored on the device. */
  async restart(): Promise<void> {
    this.world.steps.push(`${this.name} 重启`);
    this.leave();
    this.signIn('somebody else');
    await passTime(10_000);
    this.signIn(this.userId);
    await passTime(100);
  }

  private get work() {
    return this.app.useCharacterCreateStore.getState();
  }

  get text(): string {
    return this.isEditing ? read(this.work.draft) : '';
  }

  getActions(): Record<string, () => unknown> {
    const { app, work } = this;
    const { workKey, targetUserId } = work;
    const { options } = app.useDialogStore.getState();
    if (options) {
      return {
        用这里的: () => app.confirmDialog(options),
        用别处保存的: () => this.exchange(() => app.cancelDialog(options)),
      };
    }
    if (!this.isEditing) {
      const works = [...this.world.works.keys()].slice(0, 2);
      return {
        创建角色: () => this.create(),
        ...Object.fromEntries(works.map((workId) => [`打开 ${workId}`, () => this.open(workId)])),
      };
    }
    if (this.sending.has(workKey)) {
      return { 等待: () => passTime(30_000), 返回: () => this.leave() };
    }
    const offer = app.findOffer(work);
    const exchange = () =>
      this.exchange(offer === 'discardUnsaved' ? work.discardUnsaved : work.restoreDiscarded);
    return {
      ...(this.text && app.hasUnsavedChanges(work) && { 存草稿箱: () => this.save() }),
      输入: () => this.type(),
      ...(offer && { [OFFER_LABELS[offer]]: exchange }),
      ...(targetUserId && { 另存为: () => this.saveAsNew() }),
      ...(targetUserId && { 回到前台: () => this.comeToFront(targetUserId) }),
      新建角色: () => this.createAnother(),
      返回: () => this.leave(),
    };
  }

  async press(name: string): Promise<void> {
    this.world.steps.push(`${this.name} ${name}`);
    await Promise.all([this.getActions()[name]?.(), passTime(this.world.pick([10, 2000]))]);
    this.seen.add(this.text);
    this.world.steps.push(`    ${this.text}`);
    const { wanted } = this.world;
    if (wanted.has(this.text)) wanted.set(this.text, null);
    for (const draft of this.work.discardedTexts) {
      this.markDiscarded(read(draft), this.work.workKey);
    }
    if (!this.app.useDialogStore.getState().options) return;
    const other = this.received.get(this.work.targetUserId ?? '');
    if (!other || other.device === this) throw new Error('asked about a text of this device');
    this.seen.add(other.text);
  }

  private create(forceEmpty = false): void {
    this.app.openCharacterCreateEditor({ forceEmpty });
    this.isEditing = true;
  }

  async open(workId: string): Promise<void> {
    await this.app.openCreationEditor({ user_id: workId });
    this.isEditing = true;
  }

  private type(): void {
    const { text, work, world } = this;
    const typed = `t${world.tick()}`;
    world.markReplaced(text);
    world.wanted.set(typed, null);
    work.patchDraft(() => makeDraft(`${typed}\n`));
  }

  private save(): void {
    const { app, work, world } = this;
    const { workKey } = work;
    const sent = app.readOpenWork(app.useCharacterCreateStore, work);
    this.sending.add(workKey);
    app
      .sendNewest(() => app.saveWork(sent))
      .then((workId) => workId && world.dropDiscarded(workKey))
      .catch(() => {}) // the user sees a message and can retry
      .finally(() => this.sending.delete(workKey));
  }

  private markDiscarded(text: string, workKey: number): void {
    const { wanted } = this.world;
    if (wanted.get(text) === null) wanted.set(text, workKey);
  }

  /** Runs an action that puts another text into the editor. */
  private exchange(act: () => void): void {
    const { text, work, world } = this;
    act();
    if (this.text === text) throw new Error('nothing happened');
    if (read(work.saved) === text) world.markReplaced(text);
  }

  private saveAsNew(): void {
    const { work } = this;
    work.revertToSaved();
    this.app.openCharacterCreateEditor({ seedDraft: work.draft });
  }

  private createAnother(): void {
    this.leave();
    this.create(true);
  }

  private leave(): void {
    const { workKey, targetUserId } = this.work;
    this.isEditing = false;
    if (!targetUserId) this.world.dropDiscarded(workKey);
  }

  private async comeToFront(workId: string): Promise<void> {
    const { app, work } = this;
    const store = app.useCharacterCreateStore;
    const receiveDraft = app.prepareDraftReceiver({ store, workId, workKey: work.workKey });
    const { draft } = await app.apiCreationGetDraft({ params: { targetUserId: workId } });
    receiveDraft(draft);
  }

  /**
   * Yields all texts that the open editor can restore. Then saves the work if it is new, so that
   * `create` opens the next unsaved work.
   */
  async *restorableTexts() {
    const met = new Set<string>();
    for (let idle = 0; idle < 4; idle += 1) {
      if (!met.has(this.text)) idle = 0;
      met.add(this.text);
      yield this.text;
      const names = Object.keys(this.getActions());
      const next = names.find((name) => /用这里的|放弃|恢复/.test(name));
      if (!next) break;
      await this.press(next);
    }
    if (!this.work.targetUserId && this.text) await this.press('存草稿箱');
    await passTime(1000);
    await this.press('返回');
  }

  /** Yields all texts that can be restored on this device. */
  async *listAllTexts() {
    if (this.isEditing) yield* this.restorableTexts();
    let isFound: boolean;
    do {
      isFound = false;
      this.create();
      for await (const text of this.restorableTexts()) {
        if (text) isFound = true;
        yield text;
      }
    } while (isFound);
    for (const workId of this.world.works.keys()) {
      await this.open(workId);
      yield* this.restorableTexts();
    }
  }
}

async function edit(devices: Device[], { pick }: World): Promise<void> {
  let device = devices[0] as Device;
  for (let step = 0; step < STEPS; step += 1) {
    if (pick([true, false, false, false, false])) {
      device = pick(devices);
      await passTime(20_000);
      if (pick([true, false, false])) await device.restart();
    }
    const names = Object.keys(device.getActions());
    // Users mostly type and save.
    const usual = names.find((name) => /存草稿箱|输入|打开/.test(name));
    await device.press((pick([true, false]) && usual) || pick(names));
  }
}

async function findLost(devices: Device[], world: World): Promise<string[]> {
  world.isFaulty = false;
  await passTime(400_000);
  world.steps.push('--- looks for everything');
  const lost = new Set(world.wanted.keys());
  for (const device of devices) {
    for await (const text of device.listAllTexts()) lost.delete(text);
  }
  // The search also saves texts. A save can drop discarded texts, which then don't count as lost.
  return [...lost].filter((text) => world.wanted.has(text));
}

test('can restore every text that its author has not discarded for good', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const apps = [await install(), await install()];
  const end = performance.now() + MAX_MS;
  for (let seed = FIRST_SEED; seed < FIRST_SEED + RUNS && performance.now() < end; seed += 1) {
    for (const { AppStorage } of apps) await AppStorage.clear();
    const world = new World(createRandomPicker(seed));
    const devices = apps.map((app, index) => new Device('AB'.charAt(index), app, world, `${seed}`));
    await passTime(100);
    try {
      await edit(devices, world);
      expect(await findLost(devices, world)).toEqual([]);
    } catch (error) {
      throw new Error(`SEED=${seed}: ${error}\n${world.steps.join('\n')}`, { cause: error });
    }
  }
});
