import { type ContentItem, SkitInputType } from '@/shared/chat/message-content';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import {
  SKIT_OUTPUT_LENGTH_BOUNDS,
  SKIT_OUTPUT_LENGTH_UI_OPTIONS,
  SkitOutputLength,
} from '@/shared/generation/habit';
import { isDanger, isGrave, type SpeechTopic } from '../replies/commonLines';
import { EMPTY_MEMORY } from '../replies/memory';
import { makePersona, type Persona } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { readText } from '../replies/readMessage';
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
import { findLastScene, findNextScene, findPresent } from './progress';
import { findRealDanger, mayHurtPlayer } from './readPlayerLine';
import { Section } from './Section';
import type { Member, Plot, Scene, SceneScript, Tale } from './types';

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

export const NEW_TALE: Tale = { told: [], hasMoved: false, deed: '', memory: EMPTY_MEMORY };

/** Topics that characters comment on even if the player only narrates them. */
const TOPICS_OF_EVENTS: readonly SpeechTopic[] = ['weather', 'food', 'goodnight', 'spoken'];

type ComposedSection = {
  contents: ContentItem[];
  tale: Tale;
  /** The length that is charged, or undefined if the section is free. */
  billedLength: SkitOutputLength | undefined;
};

/**
 * Writes the next section of a story. It responds to the player's move and may advance the plot.
 */
export function composeSection(plot: Plot, before: Tale, move: Move): ComposedSection {
  const { type, text, outputLength } = move;
  const isContinuing = type === SkitInputType.Continue;
  const section = new Section(plot, before);
  const present = findPresent(plot, before);
  const speaker = chooseSpeaker(present, section, text);

  const isSuggested = plot.scenes.some((scene) => suggests(scene, text));
  const danger = isSuggested ? undefined : findRealDanger(before.deed, text);
  if (danger || (section.isSerious && isContinuing)) {
    // The plot pauses. The player may confirm a clear danger with the next line, as in "这是真的".
    const deed = danger && !danger.isDoubtful ? text : '';
    const hasMoved = danger !== undefined;
    section.answer(speaker ?? NARRATOR_PERSONA, danger ?? readText(text));
    const tale = { ...before, hasMoved, deed, memory: section.memory };
    return { contents: section.contents, tale, billedLength: SkitOutputLength.Standard };
  }

  const lastScene = findLastScene(plot, before);
  // The plot doesn't continue while the player may be in danger.
  const nextScene = section.isSerious ? undefined : findNextScene(plot, before);
  // The next scene already responds to the moves that the last one suggested.
  const isAnswered = nextScene && lastScene && suggests(lastScene, text);
  if (type === SkitInputType.Dialogue) {
    section.narrate(AFTER_LINES, speaker?.name);
    const absent = plot.cast.find(
      (member) => !present.includes(member) && member.names.some((name) => text.includes(name)),
    );
    if (speaker && !isAnswered) answerLine(speaker, section, text, absent?.name);
  }
  if (type === SkitInputType.Direction) {
    const narration = narrateTurn(text, present);
    section.play(narration);
    const isAtRisk = mayHurtPlayer(before.deed, text);
    if (speaker && !isAnswered) commentOn(narration, speaker, section, isAtRisk);
  }

  let tale: Tale = { ...before, hasMoved: false, deed: isContinuing || isSuggested ? '' : text };
  // Scenes with a topic describe what the player does, which doesn't fit after the player's words.
  // In long sections, they still follow, because the reply alone is short.
  const isFitting =
    type !== SkitInputType.Dialogue ||
    outputLength !== SkitOutputLength.Standard ||
    !nextScene?.topic;
  const isDue = isFitting && !before.hasMoved;
  if (nextScene && (isContinuing || isAnswered || isDue)) {
    tale = playScenes(plot, section, tale, nextScene, move);
  }
  if (section.length === 0) {
    section.narrate(QUIET_MOMENTS, speaker?.name);
    if (speaker) section.say(speaker, ON_SECOND_THOUGHT);
  }
  return {
    contents: section.contents,
    tale: { ...tale, memory: section.memory },
    billedLength: isContinuing && !nextScene ? undefined : billedLengthFor(section, outputLength),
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

/** Lets a character answer the player's line, which may name an `absent` character. */
function answerLine(speaker: Persona, section: Section, text: string, absent?: string): void {
  if (absent && section.say(speaker, ABOUT_ABSENT, absent)) return;
  // What the player says about an absent character isn't about the speaker.
  const message = absent ? ({ topic: 'unknown', text } as const) : readText(text);
  const { topic } = message;
  if (!isGrave(topic)) section.answer(speaker, message);
  // The player may be confirming a danger, as in "我好怕".
  else if (section.isSerious) section.answer(speaker, { topic: 'unknown', text });
  else section.say(speaker, isDanger(topic) ? IN_DANGER : speaker.common.quiet);
}

/** Lets a character comment on the narration of the player's direction. */
function commentOn(narration: string, speaker: Persona, section: Section, isAtRisk: boolean): void {
  const message = readText(narration);
  if (TOPICS_OF_EVENTS.includes(message.topic)) section.answer(speaker, message);
  else if (narration.startsWith(speaker.name)) {
    section.say(speaker, /[说讲聊谈]|告诉/.test(narration) ? AFTER_TELLING : AFTER_DEEDS);
  } else if (isAtRisk) section.say(speaker, HOLDING_PLAYER_BACK);
  else section.say(speaker, narration.startsWith('你') ? AT_SURPRISES : AT_SCENES);
}

const suggests = ({ lines = [], directions = [] }: SceneScript, text: string): boolean =>
  [...lines, ...directions].includes(text);

/**
 * Returns the character that the text names or addresses, or else the next one in turn. If none is
 * present, the narrator speaks to a player in distress.
 */
function chooseSpeaker(
  present: readonly Member[],
  section: Section,
  text: string,
): Persona | undefined {
  if (present.length === 0) return section.isSerious ? NARRATOR_PERSONA : undefined;
  const called = present.find(
    ({ name, names }) =>
      text.includes(name) || names.some((title) => text.startsWith(`${title}，`)),
  );
  return called ?? pickInTurn(present, section.memory.turn);
}

/** Plays a scene. If the section is still too short, more scenes of the chapter follow. */
function playScenes(plot: Plot, section: Section, before: Tale, scene: Scene, move: Move): Tale {
  const tale = { ...before, told: [...before.told, scene.id], hasMoved: true };
  if (scene.heading) section.play(scene.heading);
  playScene(findPresent(plot, tale), section, scene, move.isRetold);
  const next = findNextScene(plot, tale);
  if (!next) section.play(AFTER_THE_END);
  const isShort = section.length < SKIT_OUTPUT_LENGTH_BOUNDS[move.outputLength].min;
  return isShort && next?.chapter === scene.chapter
    ? playScenes(plot, section, tale, next, move)
    : tale;
}

function playScene(
  present: readonly Persona[],
  section: Section,
  { text, topic }: Scene,
  isRetold = false,
): void {
  const mentioned = present.filter(({ name }) => text.includes(name));
  const witnesses = mentioned.length > 0 ? mentioned : present;
  const witness = witnesses[section.memory.turn % witnesses.length];
  section.play(text, witness?.name);
  if (!witness) return;
  if (topic) section.answer(witness, { topic, text: '' });
  // Authors' outlines often contain no speech, so a character adds a line.
  else if (isRetold || !present.some(({ name }) => text.includes(`${name}：`))) {
    section.say(witness, AT_SCENES);
  }
}
