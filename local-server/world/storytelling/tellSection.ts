import { type ContentItem, SkitInputType } from '@/shared/chat/message-content';
import { SKIT_OUTPUT_LENGTH_BOUNDS, type SkitOutputLength } from '@/shared/generation/habit';
import type { Persona } from '../replies/persona';
import { readText } from '../replies/readMessage';
import { takeTurns } from '../replies/takeTurns';
import { narrateTurn } from './narrateTurn';
import { AFTER_LINES, AFTER_THE_END, AT_SCENES, AT_TURNS, QUIET_MOMENTS } from './narration';
import { Section } from './Section';
import type { Plot, SceneScript, Tale } from './types';

/** What the player has done since the last section. */
export type Move = {
  type: SkitInputType;
  text: string;
  outputLength: SkitOutputLength;
  /** The player did not like the last telling. */
  isRetold?: boolean;
};

export const NEW_TALE: Tale = { chapter: 0, told: [], hasMoved: false, memories: {} };

const NUMBERS = '一二三四五六七八九十';
/** So often others join in when somebody wants long sections. */
const MAX_ADDITIONS = 60;

/** The next section of a story: first what comes of the player's move, then where the plot goes. */
export function tellSection(
  plot: Plot,
  before: Tale,
  move: Move,
): { contents: ContentItem[]; tale: Tale } {
  const section = new Section(plot, before);
  const speakers = chooseSpeakers(plot, section.turn, move.text);
  const [first] = speakers;

  if (move.type === SkitInputType.Dialogue) {
    if (first) section.narrate(AFTER_LINES, first.name);
    for (const speaker of speakers) section.answer(speaker, readText(move.text));
  } else if (move.type === SkitInputType.Direction) {
    const names = plot.cast.map(({ name }) => name);
    section.play({ text: narrateTurn(move.text, names).replaceAll('\n', '') });
    const isAskedToTalk = /[说讲聊谈唱]|告诉/.test(move.text);
    if (first && isAskedToTalk) section.answer(first, { topic: 'story', text: '' });
    else if (first) section.say(first, AT_TURNS);
  }

  let tale: Tale = { ...before, hasMoved: false };
  const isAimReached = isAimOf(plot, before, move);
  if (move.type === SkitInputType.Continue || isAimReached || !before.hasMoved) {
    tale = moveOn(plot, section, tale, isAimReached);
  }

  const [witness] = chooseSpeakers(plot, section.turn + 1, '');
  if (move.isRetold && witness) section.answer(witness, { topic: 'story', text: '' });

  const { min } = SKIT_OUTPUT_LENGTH_BOUNDS[move.outputLength];
  for (let turn = 0; section.length < min && turn < MAX_ADDITIONS; turn++) {
    const speaker = plot.cast[(section.turn + turn) % plot.cast.length];
    if (turn % 3 === 0) section.narrate(QUIET_MOMENTS, speaker?.name);
    else if (turn % 3 === 1 && speaker) section.answer(speaker, { topic: 'story', text: '' });
    else section.narrate(plot.facts, undefined);
  }
  return { contents: section.contents, tale: { ...tale, memories: section.said } };
}

/** Whoever is called by name answers; otherwise the cast takes turns. */
function chooseSpeakers({ cast }: Plot, turn: number, text: string): Persona[] {
  const called = cast.filter(({ name }) => text.includes(name)).slice(0, 2);
  return called.length > 0 || cast.length === 0 ? called : [takeTurns(cast, turn)];
}

/** Players can ask for the end of a chapter in its own words. */
function isAimOf({ chapters }: Plot, { chapter }: Tale, { type, text }: Move): boolean {
  const aim = chapters[chapter]?.success_condition.trim();
  return Boolean(aim) && type === SkitInputType.Direction && text.includes(aim ?? '');
}

/** Tells the next scene; a chapter's last one opens the next chapter. */
function moveOn(plot: Plot, section: Section, tale: Tale, isLast: boolean): Tale {
  const { chapter, told } = tale;
  const current = plot.chapters[chapter];
  if (!current) {
    section.narrate(QUIET_MOMENTS, plot.cast[section.turn % plot.cast.length]?.name);
    return tale;
  }
  if (told.length === 0) section.play({ text: headingOf(chapter, current.title) });
  const left = current.scenes.filter(({ text }) => !told.includes(text));
  const scene = isLast ? left.at(-1) : left[0];
  if (scene) {
    section.play(scene);
    // An author's plan tells what happens, not what is said.
    const { cast } = plot;
    const isSilent = !cast.some(({ name }) => scene.text.includes(`${name}：`));
    const witness = cast.find(({ name }) => scene.text.includes(name)) ?? cast[0];
    // Nobody repeats what another one has just said.
    const start = section.turn % AT_SCENES.length;
    const lines = [...AT_SCENES.slice(start), ...AT_SCENES.slice(0, start)];
    if (isSilent && witness) section.say(witness, lines);
  }
  if (scene && scene !== current.scenes.at(-1)) {
    return { ...tale, told: [...told, scene.text], hasMoved: true };
  }
  if (chapter === plot.chapters.length - 1) section.play({ text: AFTER_THE_END });
  return { ...tale, chapter: chapter + 1, told: [], hasMoved: true };
}

function headingOf(chapter: number, title: string): string {
  const number = NUMBERS[chapter] ?? String(chapter + 1);
  const isNamed = title && !/^章节\s*\d*$/.test(title);
  return isNamed ? `第${number}章 · ${title}` : `第${number}章`;
}

/** The scene that has been told last, if the story stands right after it. */
export function lastSceneOf(
  { chapters }: Plot,
  { chapter, told, hasMoved }: Tale,
): SceneScript | undefined {
  if (!hasMoved) return undefined;
  const scenes = chapters[told.length > 0 ? chapter : chapter - 1]?.scenes ?? [];
  return scenes.find(({ text }) => text === told.at(-1)) ?? scenes.at(-1);
}
