import { UserGender } from '@/shared/creation/types';

/** For characters whose authors haven't chosen a name. */
export const NAMES: Record<UserGender, string[]> = {
  [UserGender.Female]: [
    '沈知夏',
    '许听雨',
    '江晚柠',
    '温以宁',
    '陆青禾',
    '叶疏桐',
    '顾南枝',
    '苏见月',
  ],
  [UserGender.Male]: ['陆行舟', '沈砚秋', '江屿', '周叙白', '顾云深', '谢长风', '林见川', '程星野'],
  [UserGender.Unknown]: ['阿澈', '小满', '白昼', '云起'],
};

/** Common surnames, except those that also begin descriptions, such as "高冷" or "黄毛". */
export const SURNAMES =
  '赵孙李周吴郑王冯陈蒋沈韩杨朱秦许何吕张曹谢邹苏潘范彭鲁韦袁柳唐薛贺罗郝顾孟萧姚宋梁杜贾郭林徐邱蔡霍卢裴陆叶程傅江方温谭崔乔纪楚魏丁董刘';
const NAME = new RegExp(`^([小老][${SURNAMES}]|[阿${SURNAMES}]..?$)`);
/** Common words, and the last characters of roles such as "程序员". */
const SEPARATORS =
  '在和与跟把被让的了是有去来到从对向给却也只不没想要会能爱开送抢找追等上下边员师家府客嫁娶救杀骗恨怕说看问哭死住带养打偷丢拿写教欠跑进出回当替帮陪认遇变搬买卖又再都还就才已很更太两三个里中底久你我他她';
const SEGMENTER = new Intl.Segmenter('zh', { granularity: 'word' });

/** Finds names such as "林晚", which the segmenter splits because it doesn't know them. */
export function findNames(clause: string): string[] {
  // In "多了张照片", "张" counts things.
  const text = clause.replace(
    /(?<=[了到着有出过这那])张(?=.{0,4}[片纸脸床桌椅票图画牌卡条嘴皮])/g,
    ' ',
  );
  const words = Array.from(SEGMENTER.segment(text), ({ segment }) => segment);
  // A longer word belongs to a name only after a surname, as in "顾 临川".
  const isPart = (word: string, index: number) =>
    !SEPARATORS.includes(word) && (word.length === 1 || SURNAMES.includes(words[index - 1] ?? ' '));
  const parts = words.map((word, index) => (isPart(word, index) ? word : ' ')).join('');
  return parts.split(/\P{Script=Han}/u).flatMap((part) => NAME.exec(part)?.[0] ?? []);
}
