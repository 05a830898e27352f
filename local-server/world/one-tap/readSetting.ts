import { trimTextList } from '@/shared/util/text';
import { writeScene } from '../scene';

type SettingPart =
  | 'name'
  | 'gender'
  | 'age'
  | 'introduction'
  | 'looks'
  | 'nature'
  | 'manner'
  | 'relationship'
  | 'opening';

/** The headings for each part of a character description that was written elsewhere. */
const HEADS: Record<SettingPart, string> = {
  name: '姓名|名字|昵称|角色名称?|角色姓名|name',
  gender: '性别|gender',
  age: '年龄|年纪|age',
  introduction: '简介|角色简介|一句话简介|人物简介|身份|职业|介绍',
  looks: '外貌|外貌特征|外貌描写|外形|外表|长相|形象',
  nature: '性格|性格描述|性格特点|性格特征|人格|个性',
  manner: '表达风格|说话风格|语言风格|聊天风格|说话方式|语气|口头禅',
  relationship: '关系|与用户的关系|与你的关系|和用户的关系|人物关系',
  opening: '开场白|开场|第一句话|初始对话|问候语',
};

const MARKS = '[\\s#>*\\-•·\\d.、【\\[]*';
/** A colon or a closing bracket separates a heading from text on the same line. */
const headOf = (names: string) =>
  new RegExp(`^${MARKS}(?:${names})[\\s*]*(?:[:：】\\]][\\s*:：]*(.*)|$)`, 'i');
/** The heading of a part that has no field of its own. */
const OTHER_HEAD = /^\s*(?:#+\s*\S|【[^】]{1,12}】|[^\s，。：:]{2,8}[:：])/;

type PartTexts<Part extends string> = Partial<Record<Part, string>> & { rest: string };

export function readSetting(text: string): PartTexts<SettingPart> {
  const parts = splitByHeadings(text, HEADS, ['opening']);
  const age = parts.age?.replace(/^\d+$/, '$&岁');
  return age ? { ...parts, age } : parts;
}

/**
 * Splits a text by its headings. Text without a known heading becomes `rest`. In `listParts`, a
 * line may begin with a name and a colon without being a heading.
 */
export function splitByHeadings<Part extends string>(
  text: string,
  heads: Record<Part, string>,
  listParts: readonly NoInfer<Part>[],
): PartTexts<Part> {
  const patterns = Object.entries<string>(heads).map(([part, names]) => ({
    part: part as Part,
    head: headOf(names),
  }));
  const found = new Map<Part, string[]>();
  const rest: string[] = [];
  let lines = rest;
  let level = 0;
  for (const line of text.split(/\r?\n/)) {
    const heading = patterns
      .map(({ part, head }) => ({ part, match: head.exec(line) }))
      .find(({ match }) => match);
    if (heading) {
      lines = found.get(heading.part) ?? [];
      found.set(heading.part, lines);
      lines.push(heading.match?.[1] ?? '');
      level = levelOf(line);
      continue;
    }
    const isInList = listParts.some((part) => lines === found.get(part));
    const isHead = levelOf(line) > 0 && levelOf(line) <= level;
    if (isInList ? isHead : OTHER_HEAD.test(line)) lines = rest;
    lines.push(line);
  }
  const texts = [...found].map(([part, all]) => [part, all.join('\n').trim()]);
  return { ...Object.fromEntries(texts), rest: rest.join('\n').trim() };
}

const levelOf = (line: string): number => /^\s*(#*)/.exec(line)?.[1]?.length ?? 0;

/**
 * If the line may be a name or a title, returns it without Markdown and brackets. Many descriptions
 * begin with such a line.
 */
export function titleFrom(line: string): string | undefined {
  const title = line.replace(/[#*【】《》\s]/g, '');
  return title.length >= 2 && title.length <= 12 && !/[，。：:]/.test(title) ? title : undefined;
}

export function readOpening(text: string, name: string) {
  const contents = writeScene(text, [name]);
  const isSpoken = contents.some(({ character }) => character);
  return isSpoken ? contents : writeScene(addSpeaker(text, name), [name]);
}

/**
 * Adds the speaker to a text without names. Lines in brackets or asterisks are actions, all others
 * are spoken.
 */
function addSpeaker(text: string, name: string): string {
  return trimTextList(text.split('\n'))
    .map((line) => {
      const action = /^[（(*](.+)[）)*]$/.exec(line)?.[1];
      return action ?? `${name}：${line.replace(/^[“"「]|[”"」]$/g, '')}`;
    })
    .join('\n');
}
