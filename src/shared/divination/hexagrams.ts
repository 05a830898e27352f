import { YaoValue, YinYang } from './vocabulary';

const HEXAGRAM_INFO_FIELDS = [
  'hexagramId',
  'chineseName',
  'englishName',
  'symbol',
  'upperTrigramBrief',
  'lowerTrigramBrief',
  'hexagramComment',
  'yaoValues',
  'yaoComments',
  'hexagramDescription',
  'hexagramJudgment',
  'hexagramImage',
] as const;

/** A hexagram as the server sends it. Only the name and the lines have a fixed type. */
export type HexagramInfo = Partial<Record<(typeof HEXAGRAM_INFO_FIELDS)[number], unknown>> & {
  chineseName: string;
  /** The six lines, from bottom to top. */
  yaoValues: YaoValue[];
};

export type HexagramResult = {
  primaryHexagram: HexagramInfo;
  /**
   * The hexagram after each old line has changed into its opposite. Absent if there is no old line.
   */
  changingHexagram?: HexagramInfo;
};

export function yaoValuesToYinYangValues(values: readonly YaoValue[]): YinYang[] {
  return values.map((value) => {
    switch (value) {
      case YaoValue.OLD_YIN:
      case YaoValue.YIN:
        return YinYang.YIN;
      case YaoValue.OLD_YANG:
      case YaoValue.YANG:
        return YinYang.YANG;
      default:
        throw new Error('Invalid yao value');
    }
  });
}

export function isChangingYao(value: YaoValue): boolean {
  return value === YaoValue.OLD_YIN || value === YaoValue.OLD_YANG;
}

/**
 * Returns the lines with each old line changed into its opposite, or undefined if there is no old
 * line.
 */
export function getChangingYaoValues(values: readonly YaoValue[]): YaoValue[] | undefined {
  if (!values.some(isChangingYao)) return undefined;
  return values.map((value) => {
    if (value === YaoValue.OLD_YIN) return YaoValue.YANG;
    if (value === YaoValue.OLD_YANG) return YaoValue.YIN;
    return value;
  });
}

export function stringifyHexagramResult({
  primaryHexagram,
  changingHexagram,
}: Partial<Record<keyof HexagramResult, HexagramInfo | null>>): string {
  return JSON.stringify(
    {
      primaryHexagram: pickHexagramInfo(primaryHexagram),
      changingHexagram: pickHexagramInfo(changingHexagram),
    },
    null,
    2,
  );
}

function pickHexagramInfo(hexagram: HexagramInfo | null | undefined) {
  if (!hexagram) return undefined;
  return Object.fromEntries(HEXAGRAM_INFO_FIELDS.map((field) => [field, hexagram[field]]));
}
