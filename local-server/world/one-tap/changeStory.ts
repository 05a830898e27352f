import type { SkitGenerateSetupResult } from '@/shared/creation/types';
import { trimTextList } from '@/shared/util/text';
import { endSentence } from '../replies/persona';
import { castPerson, getNickname, readPeople, readRoles } from './storyCast';

/** Commas separate requests, except in "加一个医生，叫白露". */
const SEPARATOR = /[。；！？\n]|[，,](?!名?叫)/;
const RETITLED = /^把?(?:标题|剧名|剧本名称?)改[成为]《?([^》]{1,20})/;
/** Directly after "改名", only two or three characters are a name, unlike in "改名后搬走了". */
const RENAMED =
  /^把?([\p{Script=Han}\w·]+)改(?:名字?[叫为成]|叫|名(?=.{2,3}$))([\p{Script=Han}\w·]{1,8})$/u;
const ENDING = /^把?(?:结局|结尾)改[成为](.+)/;
const ADDED = /^再?(?:增加|添加|加入?)(一章|一?[个位名])(.+)/;

/** Applies an author's clear requests to a story. All others become part of the setting. */
export function changeStory(
  story: SkitGenerateSetupResult,
  text: string,
  turn: number,
): SkitGenerateSetupResult {
  let changed = story;
  const others: string[] = [];
  for (const request of trimTextList(text.split(SEPARATOR))) {
    const next = applyRequest(changed, request, turn);
    if (next) changed = next;
    // The text may repeat the original idea.
    else if (!story.bible.includes(request)) others.push(request);
  }
  const addition = others.length > 0 ? `\n${endSentence(others.join('，'))}` : '';
  return { ...changed, bible: `${changed.bible}${addition}` };
}

function applyRequest(
  story: SkitGenerateSetupResult,
  request: string,
  turn: number,
): SkitGenerateSetupResult | undefined {
  const { characters, plot_chapters } = story;
  const names = characters.map(getNickname);
  const [, title] = RETITLED.exec(request) ?? [];
  if (title) return { ...story, nickname: title };

  const [, oldName = '', newName = ''] = RENAMED.exec(request) ?? [];
  if (newName && names.includes(oldName)) return rename(story, oldName, newName);

  const [, ending] = ENDING.exec(request) ?? [];
  const last = plot_chapters.at(-1);
  if (ending && last) {
    const ended = { ...last, content: `${last.content}${endSentence(`最后，${ending}`)}` };
    return { ...story, plot_chapters: [...plot_chapters.slice(0, -1), ended] };
  }

  const [, unit, words = ''] = ADDED.exec(request) ?? [];
  const description = endSentence(words);
  if (unit === '一章') {
    const title = `章节${plot_chapters.length + 1}`;
    const chapter = { title, content: description, success_condition: '' };
    return { ...story, plot_chapters: [...plot_chapters, chapter] };
  }
  const [person, ...others] = readPeople(words);
  if (!person || others.length > 0 || names.includes(person.name)) return undefined;
  const added = castPerson({ ...person, introduction: description }, turn + characters.length);
  return { ...story, characters: [...characters, added] };
}

/**
 * Renames a character everywhere. If the old name is a role such as "医生", it changes only in names,
 * lines and personalities, because other sentences may mean another person.
 */
function rename<T>(story: T, oldName: string, newName: string): T {
  const isRole = readRoles(oldName).includes(oldName);
  const places = new RegExp(isRole ? `^${oldName}(?=：|$)` : oldName, 'gm');
  return JSON.parse(JSON.stringify(story), (key, value) =>
    typeof value === 'string'
      ? value.replaceAll(key === '性格描述' ? oldName : places, newName)
      : value,
  );
}
