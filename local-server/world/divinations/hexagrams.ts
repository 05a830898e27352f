import { type HexagramInfo, yaoValuesToYinYangValues } from '@/shared/divination/hexagrams';
import { type YaoValue, YinYang } from '@/shared/divination/vocabulary';
import { HEXAGRAM_TEXTS, type HexagramText } from './hexagramTexts';

/** The eight trigrams. `lines` goes from bottom to top, and 1 is an unbroken line. */
const TRIGRAMS: Record<string, { lines: string; nature: string; brief: string }> = {
  乾: { lines: '111', nature: '天', brief: '刚健不息' },
  兑: { lines: '110', nature: '泽', brief: '喜悦相通' },
  离: { lines: '101', nature: '火', brief: '光明附丽' },
  震: { lines: '100', nature: '雷', brief: '奋起而动' },
  巽: { lines: '011', nature: '风', brief: '柔顺而入' },
  坎: { lines: '010', nature: '水', brief: '险中有信' },
  艮: { lines: '001', nature: '山', brief: '止得其所' },
  坤: { lines: '000', nature: '地', brief: '厚重能容' },
};

export type Hexagram = HexagramText & {
  /** The position in the traditional order, from 1. */
  number: number;
  /** The name in everyday use, such as 地天泰 or 乾为天. */
  fullName: string;
};

const HEXAGRAMS = new Map(
  HEXAGRAM_TEXTS.map((text, index): [string, Hexagram] => {
    const { upper, lower } = trigramsOf(text);
    const fullName =
      upper === lower
        ? `${text.name}为${upper.nature}`
        : `${upper.nature}${lower.nature}${text.name}`;
    return [lower.lines + upper.lines, { ...text, number: index + 1, fullName }];
  }),
);

/** Returns the hexagram for six line values, given from bottom to top. */
export function getHexagram(values: readonly YaoValue[]): Hexagram {
  const lines = yaoValuesToYinYangValues(values).map((line) => (line === YinYang.YANG ? 1 : 0));
  const hexagram = HEXAGRAMS.get(lines.join(''));
  if (!hexagram) throw new Error(`No hexagram has the lines ${values.join(' ')}`);
  return hexagram;
}

export function describeHexagram(yaoValues: YaoValue[]): HexagramInfo {
  const hexagram = getHexagram(yaoValues);
  const { upper, lower } = trigramsOf(hexagram);
  return {
    hexagramId: hexagram.number,
    chineseName: hexagram.name,
    englishName: hexagram.englishName,
    symbol: String.fromCodePoint(0x4dbf + hexagram.number), // Unicode uses the same order
    upperTrigramBrief: `${upper.nature}：${upper.brief}`,
    lowerTrigramBrief: `${lower.nature}：${lower.brief}`,
    hexagramComment: hexagram.fullName,
    yaoValues,
    yaoComments: hexagram.lines,
    hexagramDescription: `${hexagram.gist}。`,
    hexagramJudgment: hexagram.judgment,
    hexagramImage: hexagram.image,
  };
}

export function trigramsOf({ name, trigrams }: HexagramText) {
  const [upper, lower] = [...trigrams].map((trigram) => TRIGRAMS[trigram]);
  if (!upper || !lower) throw new Error(`${name} needs two trigrams`);
  return { upper, lower };
}
