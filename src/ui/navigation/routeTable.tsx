import type { NativeStackNavigationOptions } from 'expo-router';
import type { ReactNode } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { type PageRoute, USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import { ColorTone } from '@/shared/color-tone';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { T } from '@/shared/i18n/translate';
import { Icon, type IoniconName } from '@/ui/controls/Icon';
import { AUTH_FLOW_STACK_SCREEN_OPTIONS } from '@/ui/theme/authLayout';
import { TabBarSkin } from './tabBarGeometry';

export type TabBarIconProps = { isActive: boolean; color: string; size: number };

export type RouteScreenConfig = {
  /** The name of the page's file or folder in `src/routes`, or in "(tabs)" for a tab root. */
  name: string;
  /** Whether the page is in the "(tabs)" group and therefore not a screen of the stack. */
  isTabRoot?: boolean;
  showTabBar?: boolean;
  showTabBarMenu?: boolean;
  /** Whether the page keeps clear of the system's bars and the tab bar. Defaults to true. */
  remainSafeArea?: boolean;
  tabBarSkin?: TabBarSkin;
  statusBarStyle?: ColorTone;
  /** The status bar style of a folder's first page, if it differs from the other pages. */
  firstPageStatusBarStyle?: ColorTone;
  tabHref?: PageRoute;
  customTabBar?: {
    title?: string;
    icon?: IoniconName | ((props: TabBarIconProps) => ReactNode);
    button?: (props: {
      onPress: (event: GestureResponderEvent) => void;
      focused: boolean;
    }) => ReactNode;
  };
  options?: NativeStackNavigationOptions;
};

function titled(name: string, title: string): RouteScreenConfig {
  return { name, options: { title: T(title) } };
}

function authPage(name: string): RouteScreenConfig {
  return { name, options: AUTH_FLOW_STACK_SCREEN_OPTIONS };
}

/** Returns the entry of a dark page that extends behind the status bar. */
function darkPage(name: string, title: string, backgroundColor = '#000000'): RouteScreenConfig {
  return {
    name,
    remainSafeArea: false,
    statusBarStyle: ColorTone.Light,
    options: { title: T(title), contentStyle: { backgroundColor } },
  };
}

function tabItem(
  title: string,
  icon: 'film' | 'planet' | 'chatbubble' | 'compass' | 'person' | 'phone-portrait',
) {
  return {
    title: T(title),
    icon: ({ isActive, color, size }: TabBarIconProps) => (
      <Icon
        family="ionicons"
        name={isActive ? icon : `${icon}-outline`}
        color={color}
        size={size}
      />
    ),
  };
}

/** The titles, bars and options of the screens. The tab bar shows its items in this order. */
export const TABS_SCREEN_CONFIGS: RouteScreenConfig[] = [
  { name: 'index' },
  authPage('welcome'),
  authPage('phone-login'),
  authPage('login'),
  authPage('forgot-password'),
  authPage('set-password'),
  authPage('(regist)'),
  { ...titled('ask', '问一问'), showTabBar: true },
  { name: 'enter-mind' },
  { name: 'focus-matter' },
  { name: 'start-divination' },
  { name: 'interpretation' },
  { name: 'divination-history', showTabBar: true },
  { name: 'meditation', showTabBar: true },
  { name: 'meditation-history' },
  { name: '(tabs)', showTabBar: true },
  {
    ...darkPage('skit', '剧本', '#0B0B0F'),
    showTabBarMenu: !UNSUPPORT_FEATURES.SKIT_PLAY_BOTTOM_TAB,
    tabBarSkin: TabBarSkin.Immersive,
    tabHref: '/skit',
    customTabBar: tabItem('剧本', 'film'),
  },
  {
    name: 'discovery',
    isTabRoot: true,
    showTabBarMenu: true,
    tabHref: '/(tabs)/discovery',
    customTabBar: tabItem('发现', 'planet'),
  },
  {
    name: 'messages',
    isTabRoot: true,
    showTabBarMenu: true,
    tabHref: '/(tabs)/messages',
    customTabBar: tabItem('消息', 'chatbubble'),
  },
  { name: 'confess', showTabBar: true },
  {
    name: 'user-moments',
    showTabBarMenu: true,
    remainSafeArea: false,
    tabHref: USER_MOMENTS_ROUTES.stack,
    customTabBar: tabItem('朋友圈', 'compass'),
  },
  { name: 'confession-detail' },
  {
    ...titled('mini-phone', '小手机'),
    firstPageStatusBarStyle: ColorTone.Light,
    showTabBarMenu: !UNSUPPORT_FEATURES.MINI_PHONE_HOME,
    remainSafeArea: false,
    tabHref: '/mini-phone',
    customTabBar: tabItem('小手机', 'phone-portrait'),
  },
  { name: 'confess-list', showTabBar: true },
  { name: 'comment-list', showTabBar: true },
  { name: 'my-block-list', showTabBar: true },
  {
    name: 'user-center',
    isTabRoot: true,
    showTabBarMenu: true,
    tabHref: '/(tabs)/user-center',
    customTabBar: tabItem('我', 'person'),
  },
  titled('account-setting', '设置'),
  titled('dev-tools', '开发者工具'),
  titled('announcements', '官方公告'),
  titled('edit-profile', '编辑资料'),
  titled('energy-records', '交易记录'),
  titled('user-earnings', '换能量'),
  titled('user-earnings-withdraw', '提现'),
  titled('user-task-submit', '任务提交'),
  titled('invite-friends', '邀请好友'),
  { name: 'notifications' },
  { ...darkPage('voice-material-create', '创建声音素材'), remainSafeArea: true },
  darkPage('skit-select-character', '角色'),
  darkPage('agent-cast-snapshot', '角色'),
  darkPage('character-create', '创建角色'),
  darkPage('creation-asset-library', '我的资源库'),
  darkPage('creation-portrait', '创作角色立绘'),
  darkPage('creation-avatar-crop', '确认头像位置'),
  darkPage('creation-standing-crop', '裁剪立绘'),
  darkPage('skit-create-step2', '高级创作'),
  darkPage('creation-auto-generate', '一键生成'),
  darkPage('skit-create-step3', '高级创作'),
  { ...darkPage('work-overview', '作品介绍', '#12141A'), remainSafeArea: true },
  titled('user-profile', '个人名片'),
  { name: 'article' },
  { name: '+not-found', showTabBar: true },
];
