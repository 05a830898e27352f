import { resolveRouteScreenChrome } from './routeLookups';

test.each([
  ['/', 'dark', '#FFFFFF', undefined],
  ['/(tabs)', 'dark', '#FFFFFF', undefined],
  ['/(tabs)/messages', 'dark', '#FFFFFF', '消息'],
  ['/(regist)/birthday', 'dark', '#FFFFFF', undefined],
  ['/mini-phone', 'light', '#FFFFFF', '小手机'],
  ['/mini-phone/apps/minichat/chat', 'dark', '#FFFFFF', '小手机'],
  ['/skit', 'light', '#0B0B0F', '剧本'],
  ['/voice-material-create', 'light', '#000000', '创建声音素材'],
  ['/work-overview', 'light', '#12141A', '作品介绍'],
  ['/moments-compose', 'dark', '#FFFFFF', undefined],
])(
  '%s has a status bar with %s icons, the background %s and the title %s',
  (route, statusBarStyle, color, pageTitle) => {
    expect(resolveRouteScreenChrome(route)).toEqual({
      statusBarStyle,
      pageBackgroundColor: color,
      pageTitle,
    });
  },
);
