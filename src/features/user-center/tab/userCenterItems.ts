import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { ValueOf } from '@/shared/util/types';
import type { IoniconName } from '@/ui/controls/Icon';

export const UserCenterTab = { Works: 'works', Energy: 'energy', Likes: 'likes' } as const;
export type UserCenterTab = ValueOf<typeof UserCenterTab>;

export const USER_CENTER_TAB_ITEMS: { key: UserCenterTab; label: string }[] = [
  { key: UserCenterTab.Works, label: '我的作品' },
  { key: UserCenterTab.Energy, label: '我的能量' },
  { key: UserCenterTab.Likes, label: '我的喜欢' },
];

export const USER_CENTER_SHOW_WISH_TREE = false;

type QuickActionKey =
  'edit_profile' | 'create_skit' | 'create_character' | 'wish_tree' | 'usage_guide';

export type UserCenterQuickAction = {
  key: QuickActionKey;
  label: string;
  icon: IoniconName;
  hidden?: boolean;
};

export const USER_CENTER_QUICK_ACTIONS: UserCenterQuickAction[] = [
  { key: 'edit_profile', label: '编辑资料', icon: 'create-outline' },
  { key: 'create_skit', label: '创作剧本', icon: 'book-outline' },
  { key: 'create_character', label: '创建角色', icon: 'person-add-outline' },
  { key: 'wish_tree', label: '许愿树', icon: 'gift-outline', hidden: !USER_CENTER_SHOW_WISH_TREE },
  { key: 'usage_guide', label: '使用指南', icon: 'reader-outline' },
];
export const USER_CENTER_VISIBLE_QUICK_ACTIONS = USER_CENTER_QUICK_ACTIONS.filter(isVisible);

export type UserCenterStatKey = 'popularity' | 'likes' | 'publicWorks' | 'following' | 'followers';

const { FOLLOW_STATS } = UNSUPPORT_FEATURES.USER_CENTER;

export const USER_CENTER_STAT_ITEMS: {
  key: UserCenterStatKey;
  label: string;
  hidden?: boolean;
}[] = [
  { key: 'popularity', label: '热度' },
  { key: 'likes', label: '获赞' },
  { key: 'publicWorks', label: '作品' },
  { key: 'following', label: '关注', hidden: FOLLOW_STATS },
  { key: 'followers', label: '粉丝', hidden: FOLLOW_STATS },
];
export const USER_CENTER_VISIBLE_STAT_ITEMS = USER_CENTER_STAT_ITEMS.filter(isVisible);

function isVisible({ hidden }: { hidden?: boolean }): boolean {
  return !hidden;
}
