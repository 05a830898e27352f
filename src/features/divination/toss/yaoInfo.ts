import { isChangingYao } from '@/shared/divination/hexagrams';
import { YaoValue } from '@/shared/divination/vocabulary';

const NAMES: Partial<Record<YaoValue, string>> = {
  [YaoValue.OLD_YIN]: '老阴（变爻）',
  [YaoValue.YANG]: '少阳',
  [YaoValue.YIN]: '少阴',
  [YaoValue.OLD_YANG]: '老阳（变爻）',
};
const MARKERS: Partial<Record<YaoValue, string>> = {
  [YaoValue.OLD_YIN]: '×',
  [YaoValue.OLD_YANG]: '○',
};

export type YaoInfo = { isYin: boolean; isChanging: boolean; marker: string; name: string };

export const getYaoName = (value: YaoValue): string => NAMES[value] ?? '未知';

/** Returns how to draw and name a line. Only changing lines have a visible marker. */
export function getYaoInfo(value: YaoValue): YaoInfo {
  return {
    isYin: value === YaoValue.YIN || value === YaoValue.OLD_YIN,
    isChanging: isChangingYao(value),
    marker: MARKERS[value] ?? ' ',
    name: getYaoName(value),
  };
}
