import { getChangingYaoValues, isChangingYao } from '@/shared/divination/hexagrams';
import type { InterpretResult } from '@/shared/divination/records';
import { type QuestionCategory, YaoValue } from '@/shared/divination/vocabulary';
import { ADVICE, POSITION_NOTES, REMINDERS, VERDICTS } from './advice';
import { getHexagram, type Hexagram, trigramsOf } from './hexagrams';
import { formOf } from './questions';

export type Reading = {
  question: string;
  category: QuestionCategory;
  /** The values of the six lines, from bottom to top. */
  lines: YaoValue[];
};

const POSITIONS = ['初', '二', '三', '四', '五', '上'];
const COUNTS = ['', '一', '两', '三', '四', '五', '六'];
/** Only these two hexagrams have a text for the case that all lines change. */
const ALL_CHANGING_TEXTS: Record<string, string> = {
  乾: '用九：见群龙无首，吉。',
  坤: '用六：利永贞。',
};
/** The conclusion quotes questions of up to this many characters. */
const QUOTED_MAX = 40;

export function interpret(reading: Reading): InterpretResult {
  return {
    interpretation: `${explainHexagram(reading)}\n\n${explainLines(reading)}`,
    conclusion: conclude(reading),
    advice: advise(reading),
  };
}

export function explainHexagram({ lines }: Reading): string {
  const hexagram = getHexagram(lines);
  const { upper, lower } = trigramsOf(hexagram);
  return [
    `你得到的是**${hexagram.fullName}**，上${upper.nature}下${lower.nature}：${lower.brief}在内，${upper.brief}在外。`,
    `> ${hexagram.judgment}`,
    `${hexagram.gist}。`,
  ].join('\n\n');
}

/** Follows the traditional rule that the number of changing lines decides which texts apply. */
export function explainLines({ lines }: Reading): string {
  const current = getHexagram(lines);
  const later = findLaterHexagram(lines);
  const moving = indexesOf(lines, { changing: true });
  const resting = indexesOf(lines, { changing: false });
  if (!later) return '六爻安静，没有变爻：局面一时不会大动，以卦辞为准。';

  const names = moving.map((index) => nameLine(lines, index)).join('、');
  const turn = `局面由「${current.name}」走向「${later.name}」`;
  if (moving.length <= 2) {
    const rule = moving.length === 1 ? '这一爻就是全卦的重点' : '两爻之中，以上面一爻为主';
    return [
      `变爻在**${names}**，${rule}：`,
      moving.map((index) => quoteLine(current, lines, index)).join('\n'),
      `${turn}：${later.gist}。`,
    ].join('\n\n');
  }
  if (moving.length === 3) {
    return [
      `**${names}**三爻在动，一半在去，一半在来：本卦说现在，变卦说将来。`,
      `> ${later.judgment}`,
      `${turn}：${later.gist}。`,
    ].join('\n\n');
  }
  const allChangingText = ALL_CHANGING_TEXTS[current.name];
  if (resting.length === 0) {
    return [
      '六爻全动，整个局面将要翻过一页。',
      `> ${allChangingText ?? later.judgment}`,
      `${turn}：${later.gist}。`,
    ].join('\n\n');
  }
  const laterLines = getChangingYaoValues(lines) ?? lines;
  const rule = resting.length === 1 ? '没有动的一爻' : '没有动的两爻，以下面一爻为主';
  return [
    `${COUNTS[moving.length]}爻在动，旧的局面多半要过去，要看变卦「${later.name}」里${rule}：`,
    resting.map((index) => quoteLine(later, laterLines, index)).join('\n'),
    `${turn}：${later.gist}。`,
  ].join('\n\n');
}

export function conclude({ question, lines }: Reading): string {
  const later = findLaterHexagram(lines);
  const paragraphs = [
    VERDICTS[formOf(question)][getHexagram(lines).stance],
    later
      ? `再往后看，会渐渐转到「${later.name}」的局面，${OUTLOOKS[later.stance]}。`
      : '六爻不动，近期照这个判断行事就好。',
  ];
  if (question.length <= QUOTED_MAX) paragraphs.unshift(`你问「${escapeMarkdown(question)}」`);
  return paragraphs.join('\n\n');
}

const OUTLOOKS: Record<Hexagram['stance'], string> = {
  go: '路会越走越宽',
  wait: '会有一段需要耐心的日子',
  keep: '到时宜收不宜放',
  change: '会有一次该换就换的机会',
  join: '身边的人会变得重要',
};

function advise({ category, lines }: Reading): string {
  const current = getHexagram(lines);
  const later = findLaterHexagram(lines);
  const steps = [ADVICE[category][current.stance]];
  if (later && later.stance !== current.stance) {
    steps.push(`等局面转向「${later.name}」：${ADVICE[category][later.stance]}`);
  }
  steps.push(REMINDERS[category] ?? REMINDERS.OTHER);
  return steps.map((step, index) => `${index + 1}. ${step}`).join('\n');
}

export function nameChangingLines(lines: readonly YaoValue[]): string[] {
  return indexesOf(lines, { changing: true }).map((index) => nameLine(lines, index));
}

function findLaterHexagram(lines: readonly YaoValue[]): Hexagram | undefined {
  const values = getChangingYaoValues(lines);
  return values && getHexagram(values);
}

function indexesOf(lines: readonly YaoValue[], { changing }: { changing: boolean }): number[] {
  return [...lines.keys()].filter((index) => isChangingYao(lines[index] as YaoValue) === changing);
}

/** Returns a name such as 初九, 六二 or 上六. Only the names of lines 1 and 6 begin with the position. */
function nameLine(lines: readonly YaoValue[], index: number): string {
  const value = lines[index];
  const kind = value === YaoValue.YANG || value === YaoValue.OLD_YANG ? '九' : '六';
  const position = POSITIONS[index];
  return index === 0 || index === POSITIONS.length - 1 ? position + kind : kind + position;
}

function quoteLine(hexagram: Hexagram, lines: readonly YaoValue[], index: number): string {
  return `- **${nameLine(lines, index)}**「${hexagram.lines[index]}」${POSITION_NOTES[index]}。`;
}

/** Prevents the user's question from being formatted as Markdown. */
function escapeMarkdown(text: string): string {
  return text.replace(/\s+/g, ' ').replace(/[!-/:-@[-`{-~]/g, '\\$&');
}
