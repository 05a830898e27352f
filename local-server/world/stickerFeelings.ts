import type { SpeechTopic } from './replies/commonLines';
import type { StickerName } from './replies/stickers';

type Feeling = { description: string; tags: string[] };

export const OFFICIAL_FEELINGS: Record<StickerName, Feeling> = {
  hello: { description: '挥着小手打招呼，很高兴见到你', tags: ['问好', '开心'] },
  laugh: { description: '笑得眼泪都飞出来了', tags: ['大笑', '开心'] },
  hug: { description: '张开双手要抱抱，温柔地安慰人', tags: ['安慰', '温柔'] },
  sleep: { description: '戴着睡帽打瞌睡，道一声晚安', tags: ['困倦', '晚安'] },
  shy: { description: '捂着发烫的脸，害羞得说不出话', tags: ['害羞'] },
  love: { description: '眼睛变成爱心，双手比心表白', tags: ['心动', '喜欢'] },
  startled: { description: '瞪圆眼睛吓了一跳，谁拍我', tags: ['惊讶'] },
  yummy: { description: '捧着热腾腾的饭碗准备开吃', tags: ['嘴馋', '开心'] },
};

/**
 * Possible descriptions of an uploaded image. A tag in the file name selects one, otherwise the
 * image's hash does.
 */
const GUESSES: Feeling[] = [
  { description: '歪着头撒娇，想让你多陪一会儿', tags: ['撒娇', '喜欢'] },
  { description: '鼓着脸生闷气，等你来哄', tags: ['生气', '委屈'] },
  { description: '眼泪汪汪，委屈得快要哭出来', tags: ['委屈', '难过'] },
  { description: '得意地扬起下巴，等着被夸奖', tags: ['得意', '开心'] },
  { description: '一脸无奈，拿你没有办法', tags: ['无奈'] },
  { description: '笑得前仰后合，停不下来', tags: ['大笑', '开心'] },
  { description: '红着脸移开视线，心跳得很快', tags: ['害羞', '心动'] },
  { description: '打着哈欠，困得睁不开眼睛', tags: ['困倦', '晚安'] },
  { description: '张大嘴巴愣在原地，不敢相信', tags: ['惊讶'] },
  { description: '轻轻拍拍你的头，温柔地安慰', tags: ['安慰', '温柔'] },
];

export function guessFeeling(fileName: string, digest: string): Feeling {
  const named = GUESSES.find(({ tags }) => tags.some((tag) => fileName.includes(tag)));
  const guess = named ?? GUESSES[Number.parseInt(digest.slice(0, 8), 16) % GUESSES.length];
  return guess ?? { description: '', tags: [] };
}

/** The sticker tags that suit a reply to a topic. For unlisted topics, any sticker will do. */
export const FEELINGS_BY_TOPIC: Partial<Record<SpeechTopic, string[]>> = {
  greeting: ['问好', '开心', '撒娇'],
  joke: ['大笑', '开心', '得意'],
  pat: ['惊讶', '无奈', '害羞'],
  praise: ['害羞', '得意', '开心'],
};
