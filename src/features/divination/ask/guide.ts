import { sharedConfig } from '@/shared/config/settings';

const { appAtName } = sharedConfig;

export const READ_BEFORE_DIVINATION_CONTENT = [
  '《易经》成书三千多年，从占筮之书成为群经之首。历代的人在难以决断时向它请教：它不替人做主，只把眼前的形势和其中的变化讲清楚。',
  `${appAtName} 依照传统的三枚铜钱法起卦，结合本卦、变爻和变卦，针对你的问题逐层解读。问题越具体、心越安静，解读越贴近你的处境。`,
  `接下来，${appAtName} 会一步步引导你静心、专注和掷币。请留出几分钟不被打扰的时间，照着每一步的提示去做，结果会更准确。`,
].join('\n\n');
