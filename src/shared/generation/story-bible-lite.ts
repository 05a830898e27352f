import { trimText, trimTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { isPlainObject, toTrimmedStringOrUndefined } from '@/shared/util/values';

export const MyNovelPov = {
  FirstPerson: 'first_person',
  ThirdLimited: 'third_limited',
  ThirdOmniscient: 'third_omniscient',
} as const;
export type MyNovelPov = ValueOf<typeof MyNovelPov>;

/** Novels have their own ratings, which are more detailed than those of chats and stories. */
export const MyNovelContentScale = {
  GeneralAudiences: '全年龄',
  TeenAndUp: '13+',
  Mature: '成人向',
  Explicit: '限制级',
} as const;
export type MyNovelContentScale = ValueOf<typeof MyNovelContentScale>;

export type StoryBibleLiteCharacter = { id: string; name: string; role: string; bio: string };

/** The plan for writing a novel section by section. */
export type StoryBibleLite = {
  style: {
    contentScale: MyNovelContentScale;
    pov: MyNovelPov;
    /** Topics that the novel must avoid. */
    taboos: string[];
    notes: string;
  };
  world: { era: string; background: string; rules: string[] };
  characters: StoryBibleLiteCharacter[];
  plot: { openingScene: string; mainGoal: string; keyPoints: string[] };
};

export type MyNovelSection = { content: string };

export const MY_NOVEL_NEW_CONTINUE_RECENT_SECTION_COUNT = 8;
export const MY_NOVEL_NEW_SECTION_TEXT_MIN_CHARS = 600;
export const MY_NOVEL_NEW_SECTION_TEXT_MAX_CHARS = 800;
export const MY_NOVEL_NEW_DIRECTION_CHOICES_MIN = 2;
export const MY_NOVEL_NEW_DIRECTION_CHOICES_MAX = 4;
/** Also the maximum number of taboos. */
export const MY_NOVEL_NEW_WORLD_RULES_MAX = 5;
export const MY_NOVEL_NEW_PLOT_KEY_POINTS_MAX = 5;
export const MY_NOVEL_NEW_CHARACTERS_MAX = 6;
export const MY_NOVEL_NEW_STYLE_NOTES_MAX_CHARS = 300;
export const MY_NOVEL_NEW_OPENING_SCENE_MAX_CHARS = 1200;

const EMPTY_PLACEHOLDER = '（无）';

function toText(value: unknown): string {
  return toTrimmedStringOrUndefined(value) ?? '';
}

function toTexts(value: unknown, max: number): string[] {
  return Array.isArray(value) ? trimTextList(value).slice(0, max) : [];
}

function toObject(value: unknown): Record<string, unknown> {
  return isPlainObject(value) ? value : {};
}

function toEnumMember<T extends string>(
  members: Record<string, T>,
  value: unknown,
  fallback: T,
): T {
  return Object.values(members).find((member) => member === value) ?? fallback;
}

function toCharacters(value: unknown): StoryBibleLiteCharacter[] {
  if (!Array.isArray(value)) return [];
  return value
    .map(toObject)
    .map(({ id, name, role, bio }) => ({
      id: toText(id) || toText(name),
      name: toText(name),
      role: toText(role),
      bio: toText(bio),
    }))
    .filter(({ name }) => name !== '')
    .slice(0, MY_NOVEL_NEW_CHARACTERS_MAX);
}

export function normalizeStoryBibleLite(value: unknown): StoryBibleLite {
  const bible = toObject(value);
  const style = toObject(bible.style);
  const world = toObject(bible.world);
  const plot = toObject(bible.plot);
  return {
    style: {
      contentScale: toEnumMember(
        MyNovelContentScale,
        style.contentScale,
        MyNovelContentScale.TeenAndUp,
      ),
      pov: toEnumMember(MyNovelPov, style.pov, MyNovelPov.ThirdLimited),
      taboos: toTexts(style.taboos, MY_NOVEL_NEW_WORLD_RULES_MAX),
      notes: toText(style.notes),
    },
    world: {
      era: toText(world.era),
      background: toText(world.background),
      rules: toTexts(world.rules, MY_NOVEL_NEW_WORLD_RULES_MAX),
    },
    characters: toCharacters(bible.characters),
    plot: {
      openingScene: toText(plot.openingScene),
      mainGoal: toText(plot.mainGoal),
      keyPoints: toTexts(plot.keyPoints, MY_NOVEL_NEW_PLOT_KEY_POINTS_MAX),
    },
  };
}

export function createEmptyStoryBibleLite(): StoryBibleLite {
  return normalizeStoryBibleLite({});
}

/** Only the opening scene is required. */
export function assertStoryBibleLiteReadyForWrite({ plot }: StoryBibleLite): void {
  if (trimText(plot.openingScene) === '') throw new Error('请填写开篇场景（plot.openingScene）');
}

/**
 * Returns the latest sections and the number of earlier ones, as context for writing the next
 * section.
 */
export function buildMyNovelNewContinueContext(
  sections: readonly MyNovelSection[],
  { recentSectionCount }: { recentSectionCount?: number | null } = {},
): string {
  if (sections.length === 0) return EMPTY_PLACEHOLDER;
  const recentCount = Math.max(1, recentSectionCount ?? MY_NOVEL_NEW_CONTINUE_RECENT_SECTION_COUNT);
  const earlierCount = Math.max(0, sections.length - recentCount);
  const recent = sections
    .slice(earlierCount)
    .map(({ content }, index) => `【第${earlierCount + index + 1}节】\n${trimText(content)}`);
  const earlier = `（更早共 ${earlierCount} 节未展开，详见 StoryBible）`;
  return (earlierCount > 0 ? [earlier, ...recent] : recent).join('\n\n');
}

export function getMyNovelNewLastSectionContent(sections: readonly MyNovelSection[]): string {
  return trimText(sections.at(-1)?.content) || EMPTY_PLACEHOLDER;
}
