import { AgentMode, DEFAULT_CONTENT_SCALE, ProfileGoalStatus } from '@/shared/chat/sessions';
import { prettyJson, safeJsonParse } from '@/shared/util/json';
import type { ValueOf } from '@/shared/util/types';
import { isPlainObject } from '@/shared/util/values';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { deepFreeze } from './deep-freeze';
import { isDraftPathSkipped } from './missing-fields';
import { type CharacterDraft, type CreationDraft, type DraftPath, UserGender } from './types';

export const CreationTargetKind = { Blueprint: 'blueprint', Fork: 'fork' } as const;
export type CreationTargetKind = ValueOf<typeof CreationTargetKind>;

/** Paths that aren't validated in a user's copy of a work. */
export const FORK_CUSTOM_VALIDATE_SKIP_PATHS: readonly DraftPath[] = [
  ['content_tag_ids'],
  ['access_permit'],
  ['sticker_media_ids'],
];

/** Paths that are hidden from the creation assistant. */
export const CREATION_HELPER_SKIP_PATHS: readonly DraftPath[] = [
  ['content_tag_ids'],
  ['userFields', 'avatar_url'],
  ['userFields', 'intro_images'],
  ['userFields', 'chat_backgrounds'],
  ['profile', '近期目标'],
  ['profile', '已完成目标'],
  ['profile', '当前生活线'],
  ['profile', 'write_style'],
];

/** User fields that publishing copies to the work's user account. */
export const CREATION_PUBLISH_USER_FIELDS = [
  'nickname',
  'introduction',
  'avatar_url',
  'gender',
] as const;

/** User fields that publishing copies to the work's agent. */
export const CREATION_PUBLISH_AGENT_FIELDS = [
  'portrait_url',
  'intro_images',
  'chat_backgrounds',
] as const;

export function skipCreationHelperPaths<T extends { path: DraftPath }>(
  items: readonly T[],
  skipPaths = CREATION_HELPER_SKIP_PATHS,
): T[] {
  return items.filter((item) => !isDraftPathSkipped(item.path, skipPaths));
}

/** Returns the draft without the fields that are hidden from the creation assistant. */
export function makeCreationHelperDraftJson(
  draft: Partial<CreationDraft>,
): Record<string, unknown> {
  const view = withoutSkippedKeys(draft);
  for (const section of ['userFields', 'profile'] as const) {
    const fields = draft[section];
    if (fields) view[section] = withoutSkippedKeys(fields, section);
  }
  return view;
}

function withoutSkippedKeys(record: object, ...parents: string[]): Record<string, unknown> {
  const entries = Object.entries(record).filter(
    ([key]) => !isDraftPathSkipped([...parents, key], CREATION_HELPER_SKIP_PATHS),
  );
  return Object.fromEntries(entries);
}

/** Accepts a draft as a record or as JSON text. */
export function coerceCreationDraftPartial(value: unknown): Record<string, unknown> | undefined {
  const received = typeof value === 'string' ? value.trim() : value;
  if (received == null || received === '') return undefined;
  const draft = safeJsonParse(received);
  if (!isPlainObject(draft)) throw new Error('creationDraft 须为 JSON 对象');
  return draft;
}

const PROFILE_TEXT_SECTIONS = ['年龄', '外貌特征', '性格描述', '表达风格', '其他'] as const;

export class CharacterProfileText {
  static coerce(value: unknown): string {
    if (typeof value === 'string') return value;
    if (value == null) return '';
    if (typeof value !== 'object') {
      throw new Error(`人格档案字段须为文本，收到 ${typeof value}`);
    }
    const text = prettyJson(value);
    if (text === undefined) throw new Error('人格档案对象无法序列化为文本');
    return text;
  }

  /** Changes the record in place and returns whether anything changed. */
  static normalizeRecord(profile: Record<string, unknown>): boolean {
    let changed = false;
    for (const section of PROFILE_TEXT_SECTIONS) {
      if (!Object.hasOwn(profile, section)) continue;
      const text = CharacterProfileText.coerce(profile[section]);
      if (text === profile[section]) continue;
      profile[section] = text;
      changed = true;
    }
    return changed;
  }
}

export const CHARACTER_DRAFT_EXAMPLE = deepFreeze<CharacterDraft>({
  mode: AgentMode.Character,
  userFields: {
    nickname: '顾临川',
    gender: UserGender.Male,
    introduction: '白天修旧钟表、夜里在河堤夜跑的钟表匠，话不多，记性却好得惊人。',
    avatar_url: 'env-production/TEST_EXAMPLE/avatar.webp',
    portrait_url: 'env-production/TEST_EXAMPLE/portrait.jpg',
    intro_images: ['env-production/TEST_EXAMPLE/photo-1.jpg'],
  },
  relationship: CHARACTER_DRAFT_DEFAULT.relationship,
  profile: {
    年龄: '29岁',
    外貌特征:
      '身高一米八二，肩背挺直，偏瘦。黑色短发略长过耳，左眉尾有一道浅疤。常穿洗得发软的亚麻衬衫，袖口挽到小臂，指尖带着淡淡的机油味，工作时戴一副细框眼镜。',
    性格描述:
      '沉稳、慢热，做事讲究分寸。对陌生人客气而疏远，对熟人会默默记下喜好与忌口。不喜欢被催促，最怕别人把约定当玩笑；被真心感谢时反而会手足无措。',
    表达风格:
      '句子短，多用句号，很少用感叹号。口头禅是“不急，慢慢来”。高兴时偶尔发一张猫的表情包，平时几乎不用。每条消息一两句话，谈到钟表时会不自觉地说长。',
    其他: `在老城区经营祖父留下的钟表铺，铺子里养了一只叫“发条”的橘猫。

## 兴趣爱好
夜跑、手冲咖啡、收集停在特殊时刻的旧怀表。

## 社会关系
祖父三年前退休回乡，每周日通一次电话；隔壁花店的老板娘总想给他介绍对象。

## 行为模式与技巧
- 答应过的事会写在工作台的便签上，做完才撕掉。
- 对方难过时不急着讲道理，先问要不要一起走一段路。
- 想转移话题时，会说起猫今天又闯了什么祸。`,
    近期目标: {
      工作: {
        desc: '修好市立图书馆停摆多年的塔钟',
        deadline: null,
        progress: 35,
        status: ProfileGoalStatus.InProgress,
      },
      生活: {
        desc: '跑完人生第一个全程马拉松',
        deadline: null,
        progress: 20,
        status: ProfileGoalStatus.InProgress,
      },
    },
    已完成目标: [
      { category: '工作', desc: '整理完祖父留下的全部维修笔记', completedAt: '2025-03-16' },
      { category: '生活', desc: '学会做祖母的桂花糕', completedAt: '2025-10-02' },
    ],
    当前生活线:
      '塔钟缺的一枚齿轮早已停产，他正照着旧图纸自己打磨。白天看店，傍晚去图书馆量尺寸，夜里沿河慢跑，顺便想明天的工序。',
    write_style: { content_scale: DEFAULT_CONTENT_SCALE },
  },
});
