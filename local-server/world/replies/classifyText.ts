import { readdirSync, readFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import { isDanger, type SpeechTopic } from './commonLines';
import { type Chance, type Example, learnTopics } from './learnTopics';

/**
 * Where a text was written. In a story, wounds and murders usually belong to the plot. An answer
 * follows a question of `unsure`.
 */
export type Place = 'chat' | 'story' | 'answer';

/**
 * Reads a folder of examples. Each file holds texts on one topic, and its name is the topic. If
 * characters misread a text, add a few different ones of its kind.
 */
function readExamples(folder: string): Example[] {
  return readdirSync(folder).flatMap((file) =>
    readFileSync(join(folder, file), 'utf8')
      .split('\n')
      .filter(Boolean)
      .map((text) => ({ topic: parse(file).name as SpeechTopic, text })),
  );
}

function learn(): Record<Place, (text: string) => Chance[]> {
  const messages = readExamples(join(__dirname, 'examples'));
  const moves = readExamples(join(__dirname, '../storytelling/examples'));
  // In a story, only dangers have to be told apart from everything else.
  const topicsInStory = messages.map(({ topic, text }): Example => {
    return { topic: isDanger(topic) ? topic : 'plot', text };
  });
  const answers = readExamples(join(__dirname, 'answers'));
  return {
    chat: learnTopics(messages),
    story: learnTopics([...topicsInStory, ...moves]),
    // A tenth of the messages is enough to tell answers to `unsure` from everything else.
    answer: learnTopics([...answers, ...topicsInStory.filter((_, index) => index % 10 === 0)]),
  };
}

let learned: ReturnType<typeof learn> | undefined;

/** Learns from the examples on the first call, which takes a few seconds. */
export function prepareToRead(): ReturnType<typeof learn> {
  learned ??= learn();
  return learned;
}

/** Estimates the chance of each topic that a text may be about, the most likely one first. */
export function classifyText(text: string, place: Place): Chance[] {
  return prepareToRead()[place](text);
}
