import type { SpeechTopic } from '../replies/commonLines';
import { type Heard, readText } from '../replies/readMessage';

/** What means something else, or more, in the middle of a scene than in a chat. */
const IN_SCENES: readonly (readonly [SpeechTopic, RegExp])[] = [
  ['greeting', /^(大家|各位|你们)(早上|晚上)?好/],
  ['sad', /(?<!不|别|你)(害怕|好怕)(?!.*[吗么?？])/],
  ['rain', /大雨|下起.{0,2}雨/],
];

export function hearLine(text: string): Heard {
  const heard = readText(text);
  if (heard.topic === 'grave' || heard.isLoss) return heard;
  const [topic] = IN_SCENES.find(([, words]) => words.test(text)) ?? [];
  return topic ? { topic, text } : heard;
}

export function isProposal(text: string): boolean {
  return /^(我们|咱们?|一起|走)(?!.*[?？吗]).*[吧。！]?$|吧[。！]?$/.test(text);
}
