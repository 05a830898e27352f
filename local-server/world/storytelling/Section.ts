import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { writeLine } from '../replies/composeAnswer';
import { chooseLine, isSerious, type Memory, rememberLine } from '../replies/memory';
import { endSentence, type Persona } from '../replies/persona';
import { rotateByName } from '../replies/pickInTurn';
import type { ParsedMessage } from '../replies/readMessage';
import { speak } from '../replies/speak';
import { writeScene } from '../scene';
import { HOLDING_PLAYER_BACK } from './narration';
import type { Plot, Tale } from './types';

/** A story section that is being written. */
export class Section {
  readonly contents: ContentItem[] = [];
  /** What the whole cast and the narrator remember, including the lines of this section. */
  memory: Memory;

  constructor(
    private readonly plot: Plot,
    { memory }: Tale,
  ) {
    this.memory = { ...memory, turn: memory.turn + 1 };
  }

  get length(): number {
    return this.contents.reduce((sum, { value }) => sum + String(value).length, 0);
  }

  get isSerious(): boolean {
    return isSerious({ ...this.memory, turn: this.memory.turn + 1 });
  }

  /** Adds one of the lines as narration, and fills in `{name}`. */
  narrate(lines: readonly string[], name: string | undefined): void {
    const line = this.choose(lines.filter((text) => name || !text.includes('{name}')));
    if (line) this.contents.push({ type: ContentItemType.Narrator, value: fill(line, name) });
  }

  /** Lets a cast member answer as in a chat. */
  answer(persona: Persona, message: ParsedMessage): void {
    // A message without text doesn't refer to the last topic, so the speaker ignores that topic.
    const before = message.text ? this.memory : { ...this.memory, topic: undefined };
    const { lines, memory } = speak(persona, before, message);
    // Only the constructor counts the turns, because a section may contain several answers.
    this.memory = { ...memory, turn: this.memory.turn };
    for (const line of lines) this.addLine(persona, line);
  }

  /**
   * Lets a cast member say one of the lines. Returns false if all were used recently. While the
   * player's distress is remembered, comforting or cautious lines replace the given ones.
   */
  say(persona: Persona, lines: readonly string[], other?: string): boolean {
    const { grave } = this.memory;
    const usual = grave && !grave.doubt ? HOLDING_PLAYER_BACK : lines;
    const line = this.choose(this.isSerious ? persona.common.quiet : usual);
    if (line) this.addLine(persona, fill(persona.adaptLine(line), other));
    return line !== undefined;
  }

  /** Adds a text in the format of `writeScene`, and fills in `{name}`. */
  play(text: string, name?: string): void {
    const names = this.plot.cast.map((persona) => persona.name);
    this.contents.push(...writeScene(fill(text, name), names));
    // An event changes the subject, unless the player may be in danger.
    if (!this.isSerious) this.memory = { ...this.memory, topic: undefined };
  }

  /** Adds a line to the section. A gesture starts with the character's name, unlike in a chat. */
  private addLine({ name }: Persona, line: string): void {
    for (const item of writeLine(line)) {
      this.contents.push(
        item.type === ContentItemType.Narrator || !name
          ? { type: ContentItemType.Narrator, value: endSentence(`${name}${item.value}`) }
          : { ...item, character: name },
      );
    }
  }

  private choose(lines: readonly string[]): string | undefined {
    const line = chooseLine(this.memory, [rotateByName(lines, this.plot.title)]);
    if (line !== undefined) this.memory = rememberLine(this.memory, line);
    return line;
  }
}

const fill = (text: string, name: string | undefined): string =>
  name === undefined ? text : text.replaceAll('{name}', () => name);
