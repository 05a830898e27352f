import type { SkitGenerateSetupResult } from '@/shared/creation/types';
import { endSentence } from '../replies/persona';
import { clausesOf } from './readIdea';
import { castPerson, getNickname, readSubject, removeCount } from './storyCast';

const RENAMED = /改(?:名|成|叫|为|作)+\s*[“「]?([\p{Script=Han}A-Za-z·]{2,8})/u;
const RETITLED = /(?:标题|剧名|剧本名称?|名字)改(?:成|叫|为)+\s*《?([^》]{1,20})|《(.{1,20})》/;
const ADDED = /^(再|多)?(加|增加|新增|添加|加入|多)(一|两|几|个|位|名)/;
const ENDING = /^(?:把)?(?:结局|结尾|最后)(?:改成|改为|变成|要|是)?/;

/** Changes a story as the author requests, clause by clause. */
export function changeStory(
  story: SkitGenerateSetupResult,
  request: string,
  turn: number,
): SkitGenerateSetupResult {
  let changed = story;
  for (const [index, clause] of clausesOf(request).entries()) {
    changed = applyClause(changed, clause, turn + index);
  }
  return changed;
}

/** Applies one clause of the request. If it fits nowhere else, it becomes part of the setting. */
function applyClause(
  story: SkitGenerateSetupResult,
  clause: string,
  turn: number,
): SkitGenerateSetupResult {
  const { bible, characters, plot_chapters } = story;
  const names = characters.map(getNickname);
  const title = RETITLED.exec(clause);
  if (title) return { ...story, nickname: title[1] ?? title[2] ?? story.nickname };

  const oldName = names.find((name) => name && clause.includes(name));
  const newName = RENAMED.exec(clause)?.[1];
  if (oldName && newName) return rename(story, oldName, newName);

  const last = plot_chapters.at(-1);
  if (/章/.test(clause) && ADDED.test(clause)) {
    const content = endSentence(removeCount(clause).replace(/^章(节)?/, ''));
    const chapter = { title: `章节${plot_chapters.length + 1}`, content, success_condition: '' };
    return { ...story, plot_chapters: [...plot_chapters, chapter] };
  }
  if (ENDING.test(clause) && last) {
    const ending = endSentence(`最后，${clause.replace(ENDING, '')}`);
    if (last.content.includes(ending)) return story;
    const ended = { ...last, content: `${last.content}${ending}` };
    return { ...story, plot_chapters: [...plot_chapters.slice(0, -1), ended] };
  }
  if (ADDED.test(clause)) {
    const role = removeCount(clause);
    const person = readSubject(role) ?? { role };
    if (person.name && names.includes(person.name)) return story;
    return { ...story, characters: [...characters, castPerson(person, turn, names)] };
  }
  // The request may repeat the original idea, which the setting already contains.
  const fact = clause.replaceAll('你', '玩家');
  return bible.includes(fact) ? story : { ...story, bible: `${bible}\n${endSentence(fact)}` };
}

function rename<T>(story: T, oldName: string, newName: string): T {
  return JSON.parse(JSON.stringify(story), (_key, value) =>
    typeof value === 'string' ? value.replaceAll(oldName, () => newName) : value,
  );
}
