import { collectAccountInfo } from './collectAccountInfo';
import { formatInfoItemsText } from './infoItems';

test('copies whether there is a token, but not the token itself', () => {
  const user = { user_id: 7, nickname: '', energy: 0, earnings: 1.005, is_agent: 0 };
  const text = formatInfoItemsText(collectAccountInfo({ token: 'secret', user }));
  expect(text).toBe(
    `登录状态: 已登录
token: 已持有
用户 ID: 7
昵称: —
邮箱: —
账号状态: —
是否 Agent: 否
能量: 0
能量包: —
收益余额: 1.01
收益状态: —`,
  );
  expect(formatInfoItemsText(collectAccountInfo(null))).toBe('登录状态: 未登录\ntoken: 无');
});
