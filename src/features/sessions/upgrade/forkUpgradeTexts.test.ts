import { describeForkUpgradeQuestion, formatForkUpgradeSubtext } from './forkUpgradeTexts';

const NEW_YEARS_EVE = new Date(2026, 11, 31, 23, 30).getTime();

test.each([
  [12, false, '该作品有新版本: v12（2026年12月31日发布）'],
  [null, true, '该作品有新的审核中版本: （2026年12月31日提交）'],
])('describes version %s, under review: %s', (version, isPending, text) => {
  expect(formatForkUpgradeSubtext(NEW_YEARS_EVE, version, isPending)).toBe(text);
});

test('warns users who have edited their copy that their changes will be lost', () => {
  const copy = { user_id: 'copy', nickname: null, upgrade_target_is_pending_review: true };
  expect(describeForkUpgradeQuestion({ ...copy, agent_mode: 'skit' })).toEqual({
    title: '确认升级该剧本？',
    content: expect.stringContaining('会与作者审核中版本一致'),
  });
  expect(describeForkUpgradeQuestion({ ...copy, fork_last_edited_at: 5 })).toEqual({
    title: '确认升级该角色？',
    content: expect.stringContaining('个性化设定会丢失'),
  });
});
