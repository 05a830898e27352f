import type { PlotChapter } from '@/shared/creation/types';
import { trimTextList } from '@/shared/util/text';
import { readGender } from './readIdea';
import { readSetting, splitByHeadings, titleFrom } from './readSetting';
import type { Person } from './storyCast';

const HEADS = {
  title: '剧本名称?|剧名|标题|故事名称?|书名|title',
  synopsis: '简介|剧本简介|故事简介|一句话简介|内容简介|故事梗概|梗概',
  bible: '世界观|世界设定|背景|故事背景|背景设定|剧本设定|核心设定|设定|规则',
  people: '角色|人物|主要角色|主要人物|登场人物|角色设定|人物设定|角色介绍|人物介绍|角色列表',
  opening: '开场白?|序幕|序章|开头',
  chapters: '章节|章节规划|章节大纲|剧情|剧情大纲|故事大纲|大纲|剧情走向',
  sample: '样例对话|对话示例|示例对话|对白示例|文风',
};

const PERSON =
  /^[\s#>*\-•·\d.、]*([^\s：:（(*]{1,12})\**(?:[（(]([^）)]*)[）)])?\**\s*[:：]\**\s*(.*)$/;
/** "节" and "回" need a separator, because "第一节课" and "第一回见到他" begin no chapter. */
const CHAPTER =
  /(?<=^|\n)[\s#>*\-•【]*第\s*[一二三四五六七八九十百\d]+\s*(?:[章幕集]|[节回](?!\p{L}))[\s:：.、】-]*(.*)/u;
/** Used only if no line matches `CHAPTER`, because such lines also occur inside chapters. */
const OTHER_CHAPTER =
  /^[\s#>*\-•【]*(?:第\s*[一二三四五六七八九十百\d]+\s*[节回]|\d+[.、．)）])[\s:：.、】-]*(.*)/;
const SUCCESS_CONDITION = /^[\s#>*\-•]*(?:成功|结束|完成|推进)条件\**\s*[:：]\s*(.*)$/;
const TITLE_MAX = 20;

type StorySetting = {
  title?: string;
  synopsis?: string;
  bible: string;
  people: Person[];
  opening?: string;
  chapters: Omit<PlotChapter, 'id'>[];
  sample?: string;
};

/**
 * Reads a story plan that was written elsewhere. Text without a field of its own goes to `bible`.
 */
export function readStorySetting(text: string): StorySetting {
  const split = (plan: string) =>
    splitByHeadings(plan, HEADS, ['people', 'opening', 'chapters', 'sample']);
  let parts = split(text);
  // Without a heading for all chapters, they would belong to the part above them.
  if (parts.chapters === undefined) parts = split(text.replace(CHAPTER, '章节：\n$&'));
  const { rest, bible, people = '', chapters = '', ...others } = parts;
  const [firstLine = ''] = rest.split('\n');
  const title = others.title ? undefined : titleFrom(firstLine);
  return {
    ...others,
    title: others.title?.replace(/[《》]/g, '') || title,
    bible: trimTextList([bible, title ? rest.replace(firstLine, '') : rest]).join('\n'),
    people: readCast(people),
    chapters: readChapters(chapters),
  };
}

/**
 * Reads a list of characters. Each begins with a name. Lines about age, looks and so on belong to
 * the character above them.
 */
function readCast(text: string): Person[] {
  const blocks: { name: string; role: string; lines: string[] }[] = [];
  for (const line of text.split('\n')) {
    const [, name = '', role = '', introduction = ''] = PERSON.exec(line) ?? [];
    const isDetail = Object.keys(readSetting(line)).length > 1;
    if (name && !isDetail) blocks.push({ name, role, lines: [`简介：${introduction}`] });
    else blocks.at(-1)?.lines.push(line);
  }
  return blocks.map(({ name, role, lines }) => {
    const details = readSetting(lines.join('\n'));
    const { introduction = '', rest, gender, age, looks, nature, manner } = details;
    return {
      name,
      role,
      introduction: [introduction, rest].filter(Boolean).join('\n'),
      gender: readGender(gender ?? `${role}${introduction}`),
      age,
      looks,
      nature,
      manner,
      isPlayer: /玩家|主角|用户/.test(role),
    };
  });
}

function readChapters(text: string): Omit<PlotChapter, 'id'>[] {
  const chapters: { title: string; lines: string[]; success_condition: string }[] = [];
  const start = CHAPTER.test(text) ? CHAPTER : OTHER_CHAPTER;
  for (const line of text.split('\n')) {
    const last = chapters.at(-1);
    const condition = SUCCESS_CONDITION.exec(line)?.[1];
    const head = start.exec(line)?.[1];
    if (condition !== undefined && last) last.success_condition = condition;
    else if (head !== undefined) chapters.push({ ...readHead(head), success_condition: '' });
    else if (last) last.lines.push(line);
    else if (line.trim()) chapters.push({ title: '', lines: [line], success_condition: '' });
  }
  return chapters.map(({ lines, success_condition, ...chapter }, index) => {
    const title = chapter.title.replace(/[*】]/g, '').trim();
    // The story skips chapters without content.
    const content = lines.join('\n').trim() || title;
    return { title: title || `章节${index + 1}`, content, success_condition };
  });
}

/** Reads a chapter's first line, which may contain a title, a text or both. */
function readHead(head: string): { title: string; lines: string[] } {
  const [, title, content = ''] = /^([^：:]{1,20})[:：]\s*(.*)$/.exec(head) ?? [];
  if (title) return { title, lines: [content] };
  return head.length <= TITLE_MAX ? { title: head, lines: [] } : { title: '', lines: [head] };
}
