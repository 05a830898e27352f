import { UserGender } from '@/shared/creation/types';
import { PROFESSIONS } from './readIdea';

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
const SURNAMES =
  '赵孙李周吴郑王冯陈蒋沈韩杨朱秦许何吕张曹谢邹苏潘范彭鲁韦袁柳唐薛贺罗郝顾孟萧姚宋梁杜贾郭林徐邱蔡霍卢裴陆叶程傅江方温谭崔乔纪楚魏丁董刘';
const NAMED = new RegExp(
  `^(?:.*(?:${PROFESSIONS}|[男女]主角?))?([小老][${SURNAMES}]|[${SURNAMES}].{1,2})(?=是|$)`,
);
const SEGMENTER = new Intl.Segmenter('zh', { granularity: 'word' });

/** Returns the name in a clause such as "林晚是店员" or "店员林晚". */
export function findName(clause: string): string | undefined {
  const name = NAMED.exec(clause)?.[1] ?? '';
  // Words such as "温柔" aren't names, although they begin like one.
  const [first] = SEGMENTER.segment(name);
  return first?.segment.length === 1 ? name : undefined;
}
