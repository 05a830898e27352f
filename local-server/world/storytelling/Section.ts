import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { writeLine } from '../replies/composeAnswer';
import { chooseLine, EMPTY_MEMORY, type Memory, noteSaid } from '../replies/memory';
import type { Persona } from '../replies/persona';
import type { Heard } from '../replies/readMessage';
import { speak } from '../replies/speak';
import { writeScene } from '../scene';
import type { Plot, SceneScript, Tale } from './types';

const NARRATOR = '';

/** A section of a story while it is written. Nobody in it says or tells the same again so soon. */
export class Section {
  readonly contents: ContentItem[] = [];
  private readonly memories: Record<string, Memory>;

  constructor(
    private readonly plot: Plot,
    { memories }: Tale,
  ) {
    const told = memories[NARRATOR] ?? EMPTY_MEMORY;
    this.memories = { ...memories, [NARRATOR]: { ...told, turn: told.turn + 1 } };
  }

  get length(): number {
    return this.contents.reduce((sum, { value }) => sum + String(value).length, 0);
  }

  /** What everybody has said by now. */
  get said(): Tale['memories'] {
    return this.memories;
  }

  get turn(): number {
    return this.memoryOf(NARRATOR).turn;
  }

  /** Tells one line of the first list that has a fresh one; `{name}` becomes the given name. */
  narrate(lines: readonly string[], name: string | undefined): void {
    const fitting = lines.filter((line) => name || !line.includes('{name}'));
    const line = this.choose(NARRATOR, fitting);
    if (!line) return;
    const value = line.replaceAll('{name}', name ?? '');
    this.contents.push({ type: ContentItemType.Narrator, value });
  }

  /** One of the cast answers, as it would in a chat. */
  answer(persona: Persona, heard: Heard): void {
    const { lines, memory } = speak(persona, this.memoryOf(persona.name), heard);
    this.memories[persona.name] = memory;
    for (const line of lines) this.give(persona, line);
  }

  /** One of the cast says a line that fits what happens. */
  say(persona: Persona, lines: readonly string[]): void {
    const line = this.choose(persona.name, lines.map(persona.wordIt));
    if (line) this.give(persona, line);
  }

  play({ text }: SceneScript): void {
    const names = this.plot.cast.map(({ name }) => name);
    this.contents.push(...writeScene(text, names));
  }

  private give({ name }: Persona, line: string): void {
    for (const item of writeLine(line)) {
      this.contents.push(item.type === ContentItemType.Text ? { ...item, character: name } : item);
    }
  }

  private choose(speaker: string, lines: readonly string[]): string | undefined {
    const memory = this.memoryOf(speaker);
    const line = chooseLine(memory, [lines]);
    if (line !== undefined) this.memories[speaker] = noteSaid(memory, line);
    return line;
  }

  private memoryOf(speaker: string): Memory {
    return this.memories[speaker] ?? EMPTY_MEMORY;
  }
}
