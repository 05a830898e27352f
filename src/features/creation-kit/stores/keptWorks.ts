import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES } from '@/platform/storage/storageKeys';
import { type CharacterForkSettings, toCharacterForkDraft } from '@/shared/creation/fork-settings';
import { skitCharacterCardToCharacterDraft } from '@/shared/creation/skit/cards';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import { isPlainObject } from '@/shared/util/values';
import type { OpenDraft } from './createDraftShelf';
import { startHeld } from './heldText';
import { readWork } from './isSameWork';

/** Works as earlier versions of the app kept them: by fingerprint, which is the draft as JSON. */
type EarlierWork = {
  draft: CreationDraft;
  draftBaselineFingerprint: string;
  draftSentFingerprints: string[];
  members?: Record<string, { draft: CharacterDraft; workKey: number; card: string | null }>;
  ideas?: Record<string, { draft: { text: string } }>;
};
type EarlierFork = {
  opening: number;
  saved: { settings: CharacterForkSettings; nickname: string } | null;
  patch: Partial<CharacterForkSettings>;
  sent: CharacterForkSettings[];
};

/** In place of the saved draft's, for a copy that was reset. */
const RESET = '__fork_reset_pending__';

const mapValues = <Value, Next>(
  record: Record<string, Value> = {},
  change: (value: Value) => Next,
) => Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)]));

function readEarlierWork({
  draftBaselineFingerprint: baseline,
  draftSentFingerprints,
  ...work
}: EarlierWork) {
  const isReset = baseline === RESET;
  const known = [...draftSentFingerprints, ...(isReset ? [] : [baseline])];
  const drafts = known.filter((text) => text !== RESET).map((text) => JSON.parse(text));
  const saved = drafts.pop();
  return {
    ...startHeld<CreationDraft>(saved),
    ...work,
    isReset,
    sent: drafts.map((draft) => ({ text: readWork(draft), at: Date.now() })),
    members: mapValues(work.members, ({ card, ...member }) => ({
      ...startHeld(card ? skitCharacterCardToCharacterDraft(JSON.parse(card)) : member.draft),
      ...member,
    })),
    ideas: mapValues(work.ideas, ({ draft }) => draft.text),
  };
}

function readEarlierFork(forkUserId: string, { opening, saved, patch, sent }: EarlierFork) {
  const settings = saved?.settings ?? sent[0];
  return {
    ...startHeld(toCharacterForkDraft(settings ?? {})),
    draft: toCharacterForkDraft({ ...settings, ...patch }),
    workKey: opening,
    forkUserId,
    nickname: saved?.nickname,
  };
}

const isDraft = (value: unknown) => isPlainObject(value) && isPlainObject(value.userFields);

/** A work that the device has kept; null for what no editor could show. */
export function readKeptWork<Work extends OpenDraft>(name: string, kept: unknown): Work | null {
  try {
    const record = kept as Work | EarlierWork | EarlierFork;
    let work: object = record;
    if ('draftBaselineFingerprint' in record) work = readEarlierWork(record);
    else if ('patch' in record) work = readEarlierFork(name, record);
    const { draft, saved } = work as Work;
    return isDraft(draft) && isDraft(saved) ? (work as Work) : null;
  } catch (error) {
    console.warn('[creation] 未保存的作品无法读取:', error);
    return null;
  }
}

let joining: Promise<void> | undefined;

/** Earlier versions kept the members of a cast and the ideas for the AI beside their work. */
export function joinKeptParts(): Promise<void> {
  joining ??= joinParts();
  return joining;
}

async function joinParts(): Promise<void> {
  const keys = await AppStorage.getAllKeys();
  const prefix = STORAGE_KEY_PREFIXES.UNSAVED_WORK;
  for (const key of keys.filter((one) => one.startsWith(prefix))) {
    const [kind, userId, workKey, ...name] = key.slice(prefix.length).split(':');
    if (kind !== 'member' && kind !== 'idea') continue;
    const places = ['skit', 'character'].map((one) => `${prefix}${one}:${userId}:${workKey}`);
    const place = places.find((one) => keys.includes(one));
    const work = place && (await AppStorage.getJson<EarlierWork>(place));
    if (work) {
      const field = kind === 'member' ? 'members' : 'ideas';
      const parts = { ...work[field], [name.join(':')]: await AppStorage.getJson(key) };
      await AppStorage.setJson(place, { ...work, [field]: parts });
    }
    await AppStorage.removeItem(key);
  }
}
