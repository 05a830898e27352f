import { type ContentItem, SkitInputType } from '@/shared/chat/message-content';
import {
  SKIT_OUTPUT_LENGTH_BOUNDS,
  SKIT_OUTPUT_LENGTH_UI_OPTIONS,
  SkitOutputLength,
} from '@/shared/generation/habit';
import { truncateText } from '@/shared/util/text';
import type { SpeechTopic } from '../replies/commonLines';
import type { Persona } from '../replies/persona';
import type { Heard } from '../replies/readMessage';
import { takeTurns } from '../replies/takeTurns';
import { hearLine, isGrave, isProposal } from './hearLine';
import { narrateTurn } from './narrateTurn';
import {
  AFTER_A_LINE,
  AFTER_A_TURN,
  AFTER_DEEDS,
  AFTER_LINES,
  AFTER_TELLING,
  AFTER_THE_END,
  AT_SCENES,
  AT_TURNS,
  ON_SECOND_THOUGHT,
  QUIET_MOMENTS,
  TO_EACH_OTHER,
  TO_PROPOSALS,
} from './narration';
import { Section } from './Section';
import type { Deed, Plot, SceneScript, Tale } from './types';

/** What the player has done since the last section. */
export type Move = Deed & {
  outputLength: SkitOutputLength;
  /** The player did not like the last telling. */
  isRetold?: boolean;
};

export const NEW_TALE: Tale = { chapter: 0, told: [], hasMoved: false, memories: {} };

const NUMBERS = '一二三四五六七八九十';
const QUOTED_CHARS = 20;
/** What happens can be a topic as well as what is said. */
const TOPICS_OF_EVENTS: readonly SpeechTopic[] = [
  'rain',
  'weather',
  'cold',
  'hot',
  'food',
  'goodnight',
  'spoken',
];

type Telling = {
  contents: ContentItem[];
  tale: Tale;
  /** What the section has come to; nothing when only time has passed. */
  toldLength: SkitOutputLength | undefined;
};

/** The next section of a story: first what comes of the player's move, then where the plot goes. */
export function tellSection(plot: Plot, last: Tale, move: Move): Telling {
  const { isEveryday } = plot;
  // Chapters that have been written since begin with the first one.
  const before =
    last.isEveryday && !isEveryday
      ? { ...NEW_TALE, memories: last.memories, isEveryday }
      : { ...last, isEveryday };
  const section = new Section(plot, before);
  const isLong = move.outputLength !== SkitOutputLength.Standard;
  const isOver = !plot.chapters[before.chapter];
  const isAimReached = isAimOf(plot, before, move);
  const isTakenUp = isTakenUpByPlot(plot, before, move);

  const heard = hearLine(move.text);
  if (isGrave(heard)) {
    // No scene goes on over this, and nobody comes back to it in passing.
    const [speaker] = chooseSpeakers(plot, section.turn, move.text);
    if (move.type === SkitInputType.Direction && heard.isLoss) narrateWish(plot, section, move);
    if (speaker) section.answer(speaker, heard);
    section.quietenCast();
    const tale = { ...before, hasMoved: true, deed: undefined, memories: section.said };
    return { contents: section.contents, tale, toldLength: SkitOutputLength.Standard };
  }

  react(plot, section, move, heard, isTakenUp);
  let tale: Tale = { ...before, hasMoved: false };
  if (move.type !== SkitInputType.Continue) {
    tale.deed = { type: move.type, text: move.text.split('\n').at(-1) ?? '' };
  }
  if (isOver) {
    if (move.type === SkitInputType.Continue) tale = liveOn(plot, section, tale);
  } else if (
    move.type === SkitInputType.Continue ||
    isAimReached ||
    isTakenUp ||
    (!section.isInEarnest && (!before.hasMoved || (isLong && before.told.length > 0)))
  ) {
    tale = moveOn(plot, section, tale, move, isAimReached);
    const { min } = SKIT_OUTPUT_LENGTH_BOUNDS[move.outputLength];
    while (isLong && section.length < min && tale.chapter === before.chapter) {
      discuss(plot, section);
      tale = moveOn(plot, section, tale, move, false);
    }
  }
  if (section.length === 0) {
    section.narrate([...QUIET_MOMENTS, ...AFTER_LINES], plot.cast[0]?.name);
  }
  const hasOnlyWaited = isOver && move.type === SkitInputType.Continue && !before.deed;
  return {
    contents: section.contents,
    tale: { ...tale, memories: section.said },
    toldLength: hasOnlyWaited ? undefined : lengthOf(section, move.outputLength),
  };
}

/** A section that has come out shorter than it was wished counts as a shorter one. */
function lengthOf({ length }: Section, wished: SkitOutputLength): SkitOutputLength {
  const lengths = SKIT_OUTPUT_LENGTH_UI_OPTIONS;
  return (
    lengths
      .slice(0, lengths.indexOf(wished) + 1)
      .findLast((one) => length >= SKIT_OUTPUT_LENGTH_BOUNDS[one].min) ?? SkitOutputLength.Standard
  );
}

function react(plot: Plot, section: Section, move: Move, heard: Heard, isTakenUp: boolean): void {
  const { type, text } = move;
  const [first, second] = chooseSpeakers(plot, section.turn, text);
  if (type === SkitInputType.Dialogue) {
    if (first) section.narrate(AFTER_LINES, first.name);
    if (!first || isTakenUp) return;
    const isAgreed =
      heard.topic === 'unknown' && isProposal(text) && section.say(first, TO_PROPOSALS);
    if (!isAgreed) section.answer(first, heard);
    if (second) section.answer(second, heard);
    else if (move.outputLength !== SkitOutputLength.Standard && heard.topic !== 'sad') {
      discuss(plot, section);
    }
  } else if (type === SkitInputType.Direction) {
    const told = narrateWish(plot, section, move);
    if (!first || isTakenUp) return;
    if (TOPICS_OF_EVENTS.includes(heard.topic)) section.answer(first, heard);
    else if (!told.startsWith(first.name)) {
      section.say(first, told.startsWith('你') ? AT_TURNS : AT_SCENES);
    } else section.say(first, /[说讲聊谈]|告诉/.test(text) ? AFTER_TELLING : AFTER_DEEDS);
  }
}

function narrateWish({ cast }: Plot, section: Section, { text }: Move): string {
  const names = cast.map(({ name }) => name);
  const told = narrateTurn(text, names).replaceAll('\n', '');
  section.play({ text: told });
  return told;
}

/** Somebody else of the cast has something to say to whoever has spoken last. */
function discuss({ cast }: Plot, section: Section): void {
  const last = section.contents.findLast(({ character }) => character)?.character;
  const others = cast.filter(({ name }) => name !== last);
  if (last && others.length > 0 && !section.isInEarnest) {
    section.say(takeTurns(others, section.turn), TO_EACH_OTHER, last);
  }
}

/** After the last scene the cast comes back to what the player has done; otherwise time passes. */
function liveOn(plot: Plot, section: Section, { deed, ...tale }: Tale): Tale {
  const [speaker] = chooseSpeakers(plot, section.turn, deed?.text ?? '');
  if (!deed || !speaker) {
    section.narrate(QUIET_MOMENTS, speaker?.name);
    return tale;
  }
  const isLine = deed.type === SkitInputType.Dialogue;
  const names = plot.cast.map(({ name }) => name);
  const text = isLine ? deed.text : narrateTurn(deed.text, names);
  const quoted = truncateText(text.replace(/[。！\s]+$/, ''), QUOTED_CHARS);
  section.narrate(isLine ? AFTER_A_LINE : AFTER_A_TURN, speaker.name, quoted);
  section.say(speaker, ON_SECOND_THOUGHT);
  return tale;
}

/** What a scene has offered the player leads to the next one, which answers it. */
function isTakenUpByPlot(plot: Plot, tale: Tale, { text }: Move): boolean {
  const { lines = [], turns = [] } = lastSceneOf(plot, tale) ?? {};
  return tale.told.length > 0 && [...lines, ...turns].includes(text);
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
function moveOn(plot: Plot, section: Section, tale: Tale, move: Move, isLast: boolean): Tale {
  const { chapter, told } = tale;
  const current = plot.chapters[chapter];
  if (!current) return tale;
  // The author may have rewritten it since.
  const hasBegun = current.scenes.some(({ text }) => told.includes(text));
  if (!hasBegun && !plot.isEveryday) section.play({ text: headingOf(chapter, current.title) });
  const left = current.scenes.filter(({ text }) => !told.includes(text));
  const scene = isLast ? left.at(-1) : left[0];
  if (scene) playScene(plot, section, scene, move.isRetold);
  if (scene && scene !== current.scenes.at(-1)) {
    return { ...tale, told: [...told, scene.text], hasMoved: true };
  }
  if (chapter === plot.chapters.length - 1 && !plot.isEveryday) {
    section.play({ text: AFTER_THE_END });
  }
  return { ...tale, chapter: chapter + 1, told: [], hasMoved: true };
}

function playScene({ cast }: Plot, section: Section, scene: SceneScript, isRetold = false): void {
  const { text, topic } = scene;
  const spoken = cast.filter(({ name }) => text.includes(`${name}：`));
  const present = cast.filter(({ name }) => text.includes(name));
  const silent = cast.filter((one) => !spoken.includes(one));
  const fitting = isRetold ? silent : present;
  const witnesses = fitting.length > 0 ? fitting : cast;
  const witness = witnesses[section.turn % witnesses.length];
  section.play(scene, witness?.name);
  if (!witness) return;
  if (topic) section.answer(witness, { topic, text: '' });
  // An author's plan tells what happens, not what is said.
  else if (spoken.length === 0 || isRetold) section.say(witness, [...AT_SCENES, ...AT_TURNS]);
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
