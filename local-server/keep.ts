import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';
import { describeFields, fillWorld, readWorld, type Snapshot } from './snapshot';
import { createWorld } from './world';
import type { Counter } from './world/countFrom';
import { writeFileAtomically, writeFileAtomicallySync } from './writeFileAtomically';

/** `texts` is the hash of the predefined texts at the time when the world was created. */
type SavedWorld = Snapshot & { texts: string };
type NextIds = Record<string, number>;

const MIN_PAUSE_MS = 1000;
/** The largest share of the server's time that saving a world may take. */
const MAX_SAVING_SHARE = 0.1;
/** The number of ids reserved in advance, so that a crash doesn't lead to reused ids. */
const RESERVED_IDS = 1000;

/** A world whose accounts, works and images are saved for the next run. */
export class WorldKeeper {
  readonly world = createWorld();
  /** A message for the developer who starts the server. */
  readonly statusMessage: string;
  private readonly file: string;
  private readonly textsHash: string;
  private readonly nextIdsFile: string;
  private nextIds: NextIds;
  private backupFile?: string;
  private readonly stored = new Map<string, Buffer>();

  /**
   * Continues the world saved in the folder, or creates a new one. The file's name depends on the
   * fields of a new world's records, so that older code still finds the world that it saved.
   * `idOffset` is added to the first ids of a new folder.
   */
  constructor(folder: string, startFresh = false, idOffset = 0) {
    const { shape, texts: textsHash } = describeFields(readWorld(this.world).fields);
    this.file = join(folder, `world-${shape}`);
    this.nextIdsFile = join(folder, 'numbers');
    const saved = startFresh ? undefined : readStored<SavedWorld>(this.file);
    const isContinued = saved !== undefined && fillWorld(this.world, saved);
    this.textsHash = isContinued ? saved.texts : textsHash;
    this.nextIds = readStored(this.nextIdsFile) ?? {};
    for (const [name, counter] of this.counters) {
      counter.next = Math.max(counter.next, this.nextIds[name] ?? counter.next + idOffset);
    }
    this.world.uploads.keepIn(folder);

    if (isContinued) {
      const note =
        this.textsHash === textsHash
          ? ''
          : ' (without the people and works that the code has added since)';
      this.statusMessage = `Restored the data of the last run${note}. To start over, run "npm start -- --fresh".`;
    } else if (existsSync(this.file)) {
      this.backupFile = `${this.file}-until-${Date.now()}`;
      const reason = startFresh ? '' : 'The data of the last run can’t be read. ';
      this.statusMessage = `${reason}The server starts with new data. The previous data is in ${this.backupFile}.`;
    } else if (
      existsSync(folder) &&
      readdirSync(folder).some((name) => name.startsWith('world-'))
    ) {
      this.statusMessage = `The data format has changed, so the server starts with new data. The previous data stays in ${folder}.`;
    } else this.statusMessage = '';
  }

  /**
   * Saves regularly and when the process exits. Call it after the server has started to listen,
   * because the free port proves that no other run uses the folder.
   */
  start(): void {
    let lastError = '';
    const saveRegularly = async () => {
      const start = performance.now();
      const saving = this.save();
      // `save` blocks the server only until it returns its promise. After that, it waits for the
      // disk.
      const pause = Math.max(MIN_PAUSE_MS, (performance.now() - start) / MAX_SAVING_SHARE);
      await saving.then(
        () => {
          lastError = '';
        },
        (error) => {
          if (String(error) !== lastError) console.error('The data can’t be saved:', error);
          lastError = String(error);
        },
      );
      setTimeout(saveRegularly, pause).unref();
    };
    void saveRegularly();
    process.on('exit', () => this.saveNow());
  }

  async save(): Promise<void> {
    const changes = this.prepareChanges(RESERVED_IDS);
    await this.world.uploads.written; // so that a saved world has all its images
    for (const [path, content] of changes) {
      await writeFileAtomically(path, content);
      this.stored.set(path, content);
    }
  }

  saveNow(): void {
    for (const [path, content] of this.prepareChanges(0)) writeFileAtomicallySync(path, content);
  }

  private get counters(): [string, Counter][] {
    return Object.entries(this.world).flatMap(([service, part]) =>
      Object.entries(part)
        .filter(([, value]) => typeof value === 'function' && 'next' in value)
        .map(([name, counter]): [string, Counter] => [`${service}.${name}`, counter]),
    );
  }

  private prepareChanges(reservedIds: number): [string, Buffer][] {
    if (this.backupFile) renameSync(this.file, this.backupFile);
    this.backupFile = undefined;
    for (const [name, { next }] of this.counters) {
      const left = (this.nextIds[name] ?? 0) - next;
      if (left < RESERVED_IDS / 2 || reservedIds === 0) this.nextIds[name] = next + reservedIds;
    }
    const content: SavedWorld = { ...readWorld(this.world), texts: this.textsHash };
    const files: [string, Buffer][] = [
      [this.nextIdsFile, pack(this.nextIds)],
      [this.file, pack(content)],
    ];
    return files.filter(([path, bytes]) => !this.stored.get(path)?.equals(bytes));
  }
}

const digest = (bytes: Uint8Array) => createHash('sha256').update(bytes).digest();
const DIGEST_LENGTH = 32;

function pack(content: object): Buffer {
  const bytes = serialize(content);
  return Buffer.concat([digest(bytes), bytes]);
}

function readStored<Content>(path: string): Content | undefined {
  if (!existsSync(path)) return undefined;
  const stored = readFileSync(path);
  const bytes = stored.subarray(DIGEST_LENGTH);
  const isWhole = digest(bytes).equals(stored.subarray(0, DIGEST_LENGTH));
  return isWhole ? deserialize(bytes) : undefined;
}
