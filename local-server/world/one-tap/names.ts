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
