import { type ContentItem, SkitInputType } from '@/shared/chat/message-content';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import {
  SKIT_OUTPUT_LENGTH_BOUNDS,
  SKIT_OUTPUT_LENGTH_UI_OPTIONS,
  SkitOutputLength,
} from '@/shared/generation/habit';
import { isDanger, isGrave, type SpeechTopic } from '../replies/commonLines';
import { makePersona, type Persona } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { readText } from '../replies/readMessage';
import { findPresent } from './findPresent';
import { CHINESE_NUMERALS } from './makePlot';
import { narrateTurn } from './narrateTurn';
import {
  ABOUT_ABSENT,
  AFTER_DEEDS,
  AFTER_LINES,
  AFTER_TELLING,
  AFTER_THE_END,
  AT_SCENES,
  AT_SURPRISES,
  HOLDING_PLAYER_BACK,
  IN_DANGER,
  ON_SECOND_THOUGHT,
  QUIET_MOMENTS,
} from './narration';
import { findRealDanger, mayHurtPlayer } from './readPlayerLine';
import { Section } from './Section';
import type { Plot, SceneScript, Tale } from './types';

/** The player's input for the next section. */
export type Move = {
  type: SkitInputType;
  text: string;
  outputLength: SkitOutputLength;
  /** True if the player has requested a new version of the last section. */
  isRetold?: boolean;
};

/** Has no name, so its lines become narration. */
const NARRATOR_PERSONA = makePersona(CHARACTER_DRAFT_DEFAULT);

export const NEW_TALE: Tale = { chapter: 0, told: [], hasMoved: false, memories: {} };

/** Topics that characters comment on even if the player only narrates them. */
const TOPICS_OF_EVENTS: readonly SpeechTopic[] = ['weather', 'food', 'goodnight', 'spoken'];

/** What the characters consider when they respond to the player. */
type Situation = { followsSuggestion: boolean; isAtRisk: boolean; absent: string | undefined };

type ComposedSection = {
  contents: ContentItem[];
  tale: Tale;
  /** The length that is charged, or undefined if the section is free. */
  billedLength: SkitOutputLength | undefined;
};

/**
 * Writes the next section of a story. It responds to the player's move and may advance the plot.
 */
export function composeSection(plot: Plot, last: Tale, move: Move): ComposedSection {
  const { isEveryday } = plot;
  // If the story had no chapters before but has some now, it starts over with the first chapter.
  const before =
    last.isEveryday && !isEveryday
      ? { ...NEW_TALE, memories: last.memories, isEveryday }
      : { ...last, isEveryday };
  const section = new Section(plot, before);
  const isContinuing = move.type === SkitInputType.Continue;
  const isOver = !plot.chapters[before.chapter];
  const followsSuggestion = isSuggestionOfScene(plot, before, move);

  const stage = { ...plot, cast: findPresent(plot, before) };
  const lastDeed = before.deed && !isSuggested(plot, before.deed) ? before.deed : '';
  const danger = isSuggested(plot, move.text) ? undefined : findRealDanger(lastDeed, move.text);
  if (danger || (section.isSerious && isContinuing)) {
    // The plot pauses. The player may confirm a clear danger with the next line, as in "这是真的".
    const deed = danger && !danger.isDoubtful ? move.text : undefined;
    const hasMoved = danger !== undefined;
    const speaker = chooseSpeaker(stage, section, move.text) ?? NARRATOR_PERSONA;
    section.answer(speaker, danger ?? readText(move.text));
    const tale = { ...before, hasMoved, deed, memories: section.updatedMemories };
    return { contents: section.contents, tale, billedLength: SkitOutputLength.Standard };
  }

  const absent = plot.cast.find(
    (member) =>
      !stage.cast.includes(member) && member.names.some((name) => move.text.includes(name)),
  );
  const isAtRisk = section.isSerious || mayHurtPlayer(lastDeed, move.text);
  const situation = { followsSuggestion, isAtRisk, absent: absent?.name };
  if (move.type === SkitInputType.Dialogue) answerLine(stage, section, move, situation);
  if (move.type === SkitInputType.Direction) followDirection(stage, section, move, situation);

  let tale: Tale = { ...before, hasMoved: false, deed: isContinuing ? undefined : move.text };
  const continuesPlot = isContinuing || followsSuggestion;
  if (isOver) {
    if (isContinuing) continueAfterEnd(stage, section);
  } else if (continuesPlot || (!section.isSerious && isSceneDue(plot, before, move))) {
    tale = playScenes(plot, section, tale, move);
  }
  if (section.length === 0) {
    section.narrate([...QUIET_MOMENTS, ...AFTER_LINES], stage.cast[0]?.name);
  }
  return {
    contents: section.contents,
    tale: { ...tale, memories: section.updatedMemories },
    billedLength: isOver && isContinuing ? undefined : billedLengthFor(section, move.outputLength),
  };
}

/**
 * Returns the length to charge. It depends on the actual text, but is at most the requested length.
 */
function billedLengthFor({ length }: Section, requested: SkitOutputLength): SkitOutputLength {
  const lengths = SKIT_OUTPUT_LENGTH_UI_OPTIONS;
  return (
    lengths
      .slice(0, lengths.indexOf(requested) + 1)
      .findLast((option) => length >= SKIT_OUTPUT_LENGTH_BOUNDS[option].min) ??
    SkitOutputLength.Standard
  );
}

/** Lets a character answer the player's line. If the plot suggested it, the character only listens. */
function answerLine(
  plot: Plot,
  section: Section,
  { text }: Move,
  { followsSuggestion, absent }: Situation,
): void {
  const speaker = chooseSpeaker(plot, section, text);
  if (!speaker) return;
  section.narrate(AFTER_LINES, speaker.name);
  if (followsSuggestion) return;

  const message = readText(text);
  const { topic } = message;
  if (absent) {
    const isSaid = section.say(speaker, ABOUT_ABSENT, absent);
    if (!isSaid) section.answer(speaker, { topic: 'unknown', text });
    return;
  }
  if (isGrave(topic)) {
    // The player may be confirming a danger, as in "我好怕".
    if (section.isSerious) section.answer(speaker, { topic: 'unknown', text });
    else section.say(speaker, isDanger(topic) ? IN_DANGER : speaker.common.quiet);
    return;
  }
  section.answer(speaker, message);
}

/** Narrates the player's direction. Unless the plot suggested it, a character comments on it. */
function followDirection(
  plot: Plot,
  section: Section,
  { text }: Move,
  { followsSuggestion, isAtRisk }: Situation,
): void {
  const speaker = chooseSpeaker(plot, section, text);
  const names = plot.cast.map(({ name }) => name);
  const narration = narrateTurn(text, names).replaceAll('\n', '');
  section.play({ text: narration });
  if (!speaker || followsSuggestion) return;

  const message = readText(text);
  if (TOPICS_OF_EVENTS.includes(message.topic)) section.answer(speaker, message);
  else if (narration.startsWith(speaker.name)) {
    section.say(speaker, /[说讲聊谈]|告诉/.test(text) ? AFTER_TELLING : AFTER_DEEDS);
  } else if (isAtRisk) section.say(speaker, HOLDING_PLAYER_BACK);
  else section.say(speaker, narration.startsWith('你') ? AT_SURPRISES : AT_SCENES);
}

/** Lets some time pass in a finished story. */
function continueAfterEnd(plot: Plot, section: Section): void {
  const speaker = chooseSpeaker(plot, section, '');
  section.narrate(QUIET_MOMENTS, speaker?.name);
  if (speaker) section.say(speaker, ON_SECOND_THOUGHT);
}

const suggests = ({ lines = [], directions = [] }: SceneScript, text: string): boolean =>
  [...lines, ...directions].includes(text);

/** Whether a scene of the plot suggests the move. */
function isSuggested({ chapters }: Plot, text: string): boolean {
  return chapters.some(({ scenes }) => scenes.some((scene) => suggests(scene, text)));
}

/**
 * Whether the player's move is one of the last scene's suggestions. If so, the next scene follows
 * without answers from the characters.
 */
function isSuggestionOfScene(plot: Plot, tale: Tale, { text }: Move): boolean {
  const scene = lastSceneOf(plot, tale);
  return tale.told.length > 0 && scene !== undefined && suggests(scene, text);
}

/**
 * Returns the character that the text names or addresses, or else the next one in turn. If none is
 * present, the narrator speaks to a player in distress.
 */
function chooseSpeaker({ cast }: Plot, section: Section, text: string): Persona | undefined {
  if (cast.length === 0) return section.isSerious ? NARRATOR_PERSONA : undefined;
  const called = cast.find(
    ({ name, names }) =>
      text.includes(name) || names.some((title) => text.startsWith(`${title}，`)),
  );
  return called ?? pickInTurn(cast, section.turn);
}

/** Whether the plot goes on by itself after the characters have responded to the player. */
function isSceneDue(plot: Plot, tale: Tale, { type, outputLength }: Move): boolean {
  if (outputLength !== SkitOutputLength.Standard) return !tale.hasMoved || tale.told.length > 0;
  // Scenes of everyday life describe what the player does, which doesn't fit after their words.
  // They still play if the player wants long sections, because the reply alone is short.
  return !tale.hasMoved && !(plot.isEveryday && type === SkitInputType.Dialogue);
}

/** Plays the next scene. In a long section, more scenes of the chapter may follow. */
function playScenes(plot: Plot, section: Section, before: Tale, move: Move): Tale {
  let tale = playNextScene(plot, section, before, move);
  if (move.outputLength === SkitOutputLength.Standard) return tale;
  const { min } = SKIT_OUTPUT_LENGTH_BOUNDS[move.outputLength];
  while (section.length < min && tale.chapter === before.chapter) {
    tale = playNextScene(plot, section, tale, move);
  }
  return tale;
}

/** Continues the plot and returns the new progress. */
function playNextScene(plot: Plot, section: Section, tale: Tale, move: Move): Tale {
  const { chapter, told } = tale;
  const current = plot.chapters[chapter];
  if (!current) return tale;
  // Compares texts to recognize the scenes already told, because the chapter may have been edited
  // since.
  const remaining = current.scenes.filter(({ text }) => !told.includes(text));
  const [scene] = remaining;
  if (!scene) return playNextScene(plot, section, endChapter(plot, section, tale), move);
  const isFirst = remaining.length === current.scenes.length;
  if (isFirst && !plot.isEveryday) section.play({ text: headingOf(chapter, current.title) });
  const after = { ...tale, told: [...told, scene.text], hasMoved: true };
  playScene({ ...plot, cast: findPresent(plot, after) }, section, scene, move.isRetold);
  return scene === current.scenes.at(-1) ? endChapter(plot, section, after) : after;
}

function endChapter(plot: Plot, section: Section, tale: Tale): Tale {
  const chapter = tale.chapter + 1;
  if (!plot.chapters[chapter] && !plot.isEveryday) section.play({ text: AFTER_THE_END });
  return { ...tale, chapter, told: [], hasMoved: true };
}

function playScene({ cast }: Plot, section: Section, scene: SceneScript, isRetold = false): void {
  const { text, topic } = scene;
  const speakers = cast.filter(({ name }) => text.includes(`${name}：`));
  const mentioned = cast.filter(({ name }) => text.includes(name));
  const silent = cast.filter((member) => !speakers.includes(member));
  const fitting = isRetold ? silent : mentioned;
  const witnesses = fitting.length > 0 ? fitting : cast;
  const witness = witnesses[section.turn % witnesses.length];
  section.play(scene, witness?.name);
  if (!witness) return;
  if (topic) section.answer(witness, { topic, text: '' });
  // Authors' outlines often contain no speech, so a character adds a line.
  else if ((speakers.length === 0 || isRetold) && !section.say(witness, AT_SCENES)) {
    section.say(witness, AT_SURPRISES);
  }
}

function headingOf(chapter: number, title: string): string {
  const number = CHINESE_NUMERALS[chapter] ?? String(chapter + 1);
  const isNamed = title && !/^章节\s*\d*$/.test(title);
  return isNamed ? `第${number}章 · ${title}` : `第${number}章`;
}

/** Returns the latest scene if the player's next move may still respond to it. */
export function lastSceneOf(
  { chapters }: Plot,
  { chapter, told, hasMoved }: Tale,
): SceneScript | undefined {
  if (!hasMoved) return undefined;
  const scenes = chapters[told.length > 0 ? chapter : chapter - 1]?.scenes ?? [];
  return scenes.find(({ text }) => text === told.at(-1)) ?? scenes.at(-1);
}
