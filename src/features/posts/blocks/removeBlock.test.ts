import { fakeServer } from '@/platform/server/fakeServer';
import { removeBlock } from './removeBlock';

test.each([
  ['stays if the server refuses to remove it', 5, false],
  ['disappears if the server no longer has it', 6, true],
])('a block %s', async (_, listedId, isRemoved) => {
  const block = { blocked_type: 'user', blocked_id: 5, blocked_snapshot: '', created_at: 1 };
  fakeServer(({ method }) =>
    method === 'get'
      ? { data: { items: [{ ...block, blocked_id: listedId }], pageSize: 20 } }
      : { success: false, error: '暂时不能取消屏蔽' },
  );
  expect(await removeBlock(block)).toBe(isRemoved);
});
