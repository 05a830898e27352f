import { QUESTION_CATEGORY_MAP } from '@/shared/divination/questions';
import type { InterpretTask, TaskDescription } from '@/shared/divination/records';
import { getHexagram } from './hexagrams';
import {
  conclude,
  explainHexagram,
  explainLines,
  nameChangingLines,
  type Reading,
} from './interpret';

type Step = {
  durationMs: number;
  /** Shown until the app has loaded the step's description. */
  preview?: string;
  describe: (reading: Reading) => TaskDescription;
  /** Undefined for the last step, whose result is the whole interpretation. */
  writeResult?: (reading: Reading) => string;
};

const bold = (children: string) => ({ tag: 'TextBold', props: { children } });

/** The steps of an interpretation, in order. */
const STEPS: Record<string, Step> = {
  hexagram: {
    durationMs: 1600,
    describe: ({ lines }) => ['辨认卦象：', bold(getHexagram(lines).fullName)],
    writeResult: explainHexagram,
  },
  lines: {
    durationMs: 2000,
    preview: '查看变爻',
    describe: ({ lines }) => {
      const changing = nameChangingLines(lines);
      return changing.length > 0
        ? ['查看变爻：', bold(changing.join('、'))]
        : '六爻安静，没有变爻，细读卦辞';
    },
    writeResult: explainLines,
  },
  question: {
    durationMs: 2200,
    describe: ({ category }) => ['对照你的问题：', bold(QUESTION_CATEGORY_MAP[category].title)],
    writeResult: conclude,
  },
  report: { durationMs: 1800, describe: () => '写下结论与建议' },
};

export const findStep = (action: unknown): Step | undefined =>
  Object.hasOwn(STEPS, String(action)) ? STEPS[String(action)] : undefined;

export function planSteps(reading: Reading): InterpretTask[] {
  return Object.entries(STEPS).map(([action, { preview, describe }]) => ({
    action,
    description: preview ?? describe(reading),
    descriptionAsync: preview !== undefined,
  }));
}
