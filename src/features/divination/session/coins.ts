import { YaoValue, YinYang } from '@/shared/divination/vocabulary';

const { YIN, YANG } = YinYang;

/**
 * The line for each number of coins that show YIN. The majority of the coins makes it yin or yang.
 */
const LINES_BY_YIN_COUNT = [YaoValue.OLD_YANG, YaoValue.YANG, YaoValue.YIN, YaoValue.OLD_YIN];
const COIN_COUNT = LINES_BY_YIN_COUNT.length - 1;

export function simulateCoinToss(): YinYang[] {
  return Array.from({ length: COIN_COUNT }, () => (Math.random() > 0.5 ? YIN : YANG));
}

export function calculateYaoValue(coins: readonly YinYang[]): YaoValue {
  const value = LINES_BY_YIN_COUNT[coins.filter((coin) => coin === YIN).length];
  if (value === undefined) throw new Error('Invalid coin faces');
  return value;
}

export function coinsForYaoValue(value: YaoValue): YinYang[] {
  const yinCount = LINES_BY_YIN_COUNT.indexOf(value);
  if (yinCount < 0) throw new Error(`错误的爻值: ${value}`);
  return Array.from({ length: COIN_COUNT }, (_, index) => (index < yinCount ? YIN : YANG));
}

const POSITION_NAMES = [
  { chinese: '初爻', english: 'First Line' },
  { chinese: '二爻', english: 'Second Line' },
  { chinese: '三爻', english: 'Third Line' },
  { chinese: '四爻', english: 'Fourth Line' },
  { chinese: '五爻', english: 'Fifth Line' },
  { chinese: '上爻', english: 'Sixth Line' },
];

/** Index 0 is the bottom line. */
export const getYaoPosition = (index: number) => POSITION_NAMES[index];
