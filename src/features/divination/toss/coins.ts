import { YinYang } from '@/shared/divination/vocabulary';

export const TOSS_COIN_FACES: Record<YinYang, number> = {
  [YinYang.YIN]: require('@assets/images/coin-word.png'),
  [YinYang.YANG]: require('@assets/images/coin-pattern.png'),
};
