import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { ownValue } from '@/shared/util/values';
import { TROUBLES } from '../replies/commonLines';
import { writeLine } from '../replies/composeAnswer';
import { chooseLine, EMPTY_MEMORY, isSerious, type Memory, rememberLine } from '../replies/memory';
import { endSentence, type Persona } from '../replies/persona';
import { rotateByName } from '../replies/pickInTurn';
import type { ParsedMessage } from '../replies/readMessage';
import { speak } from '../replies/speak';
import { writeScene } from '../scene';
import { HOLDING_PLAYER_BACK } from './narration';
import type { Plot, Tale } from './types';

const NARRATOR = '';
const TURNS_OF_SORROW = 2;

/**
 * A story section that is being written. The speakers avoid lines that any of them has used
 * recently.
 */
export class Section {
  readonly contents: ContentItem[] = [];
  private readonly memories: Record<string, Memory>;

  constructor(
    private readonly plot: Plot,
    { memories }: Tale,
  ) {
    const memory = memories[NARRATOR] ?? EMPTY_MEMORY;
    this.memories = { ...memories, [NARRATOR]: { ...memory, turn: memory.turn + 1 } };
  }

  get length(): number {
    return this.contents.reduce((sum, { value }) => sum + String(value).length, 0);
  }

  /** The memories of all speakers, including the lines of this section. */
  get updatedMemories(): Tale['memories'] {
    return this.memories;
  }

  get turn(): number {
    return this.narratorMemory.turn;
  }

  get isSerious(): boolean {
    return isSerious({ ...this.narratorMemory, turn: this.turn + 1 });
  }

  /** Adds one of the lines as narration, and fills in `{name}`. */
  narrate(lines: readonly string[], name: string | undefined): void {
    const fitting = lines.filter((line) => name || !line.includes('{name}'));
    const line = this.choose(NARRATOR, fitting);
    if (line) this.contents.push({ type: ContentItemType.Narrator, value: fill(line, name) });
  }

  /** Lets a cast member answer as in a chat. */
  answer(persona: Persona, message: ParsedMessage): void {
    // A message without text doesn't refer to the last topic, so the speaker ignores that topic.
    const before = this.memoryOf(persona.name);
    const { lines, memory } = speak(
      persona,
      message.text ? before : { ...before, topic: undefined },
      message,
    );
    this.remember(persona.name, memory);
    for (const line of lines) this.addLine(persona, line);
  }

  /**
   * Lets a cast member say one of the lines. Returns false if all were used recently. While the
   * player's distress is remembered, comforting or cautious lines replace the given ones.
   */
  say(persona: Persona, lines: readonly string[], other?: string): boolean {
    const safe = this.isSerious ? persona.common.quiet : HOLDING_PLAYER_BACK;
    const { grave } = this.narratorMemory;
    const isSafe = !this.isSerious && (grave === undefined || grave.doubt !== undefined);
    const fitting = isSafe ? lines : safe;
    const line = this.choose(persona.name, fitting.map(persona.adaptLine));
    if (line) this.addLine(persona, fill(line, other));
    return line !== undefined;
  }

  /** Adds a text in the format of `writeScene`, and fills in `{name}`. */
  play(text: string, name?: string): void {
    const names = this.plot.cast.map((persona) => persona.name);
    this.contents.push(...writeScene(fill(text, name), names));
    this.remember(NARRATOR, rememberLine(this.memoryOf(NARRATOR), text));
  }

  /** Adds a line to the section. A gesture starts with the character's name, unlike in a chat. */
  private addLine({ name }: Persona, line: string): void {
    for (const item of writeLine(line)) {
      this.contents.push(
        item.type === ContentItemType.Narrator || name === NARRATOR
          ? { type: ContentItemType.Narrator, value: endSentence(`${name}${item.value}`) }
          : { ...item, character: name },
      );
    }
  }

  private choose(speaker: string, lines: readonly string[]): string | undefined {
    const memory = this.memoryOf(speaker);
    const line = chooseLine(memory, [rotateByName(lines, this.plot.title)]);
    if (line !== undefined) this.remember(speaker, rememberLine(memory, line));
    return line;
  }

  /**
   * Returns a speaker's memory. The whole cast shares everything in it except the last topic and
   * the number of turns on that topic.
   */
  private memoryOf(speaker: string): Memory {
    const { turn, saidIn, grave, facts } = this.narratorMemory;
    const own = ownValue(this.memories, speaker) ?? EMPTY_MEMORY;
    // After a few turns, the conversation has moved on from the sad topic.
    const isPast = TROUBLES.includes(own.topic) && turn - own.turn > TURNS_OF_SORROW;
    return { ...own, ...(isPast && { topic: undefined }), turn, saidIn, grave, facts };
  }

  private remember(speaker: string, memory: Memory): void {
    // The suggested moves depend on the last speaker's topic.
    const { saidIn, grave, facts, topic } = memory;
    // Even if the narrator has spoken, only the constructor counts its turns.
    const narratorMemory = { ...this.narratorMemory, saidIn, grave, facts, topic };
    this.memories[speaker] = memory;
    this.memories[NARRATOR] = narratorMemory;
  }

  private get narratorMemory(): Memory {
    return this.memories[NARRATOR] ?? EMPTY_MEMORY;
  }
}

const fill = (text: string, name: string | undefined): string =>
  name === undefined ? text : text.replaceAll('{name}', () => name);
