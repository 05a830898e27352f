import type { ServerUser, Users } from './users';

/** The authors of the predefined works and comments, by their keys in the scripts. */
export type People = ReadonlyMap<string, ServerUser>;

const READY_ACCOUNTS: Record<string, string> = { xiaoman: '林小满', zhouyuan: '周远' };

const OTHERS: Record<string, Partial<ServerUser>> = {
  'milk-tea': { nickname: '半糖去冰', introduction: '写点温热的东西，三分甜。', gender: 2 },
  cactus: { nickname: '打工人阿宁', introduction: '白天改方案，晚上改人生。', gender: 2 },
  'night-lamp': { nickname: '深夜编剧老K', introduction: '没有反转的故事我睡不着。', gender: 1 },
  tit: { nickname: '山雀与盐', introduction: '大学生，写校园，不写作业。', gender: 2 },
  umbrella: { nickname: '江南雨巷', introduction: '慢慢写，梅雨天产量最高。', gender: 2 },
  whale: { nickname: '一只会写字的鲸', introduction: '住在水里，偶尔浮上来更新。' },
  noodles: { nickname: '再来一碗', introduction: '美食和江湖都管饱。', gender: 1 },
  beacon: { nickname: '守灯人', introduction: '写远方，写回来。', gender: 1 },
  sheep: { nickname: '第七只羊' },
  soda: { nickname: '橘子汽水' },
  late: { nickname: '别叫我早起' },
  chuan: { nickname: '阿川', gender: 1 },
  deer: { nickname: '小鹿又迷路了', gender: 2 },
};

export function createAuthors(users: Users): People {
  const people = new Map<string, ServerUser>();
  for (const [key, nickname] of Object.entries(READY_ACCOUNTS)) {
    const ready = users.findBy('nickname', nickname);
    if (ready) people.set(key, ready.user);
  }
  for (const [key, fields] of Object.entries(OTHERS)) {
    // Avatar images exist only for the authors with an introduction.
    const avatar_url = fields.introduction ? `avatars/${key}.webp` : '';
    people.set(key, users.add({ avatar_url, ...fields }).user);
  }
  return people;
}
