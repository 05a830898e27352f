import { fireEvent, render, screen } from '@testing-library/react-native';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import { ForumEntityType } from '@/shared/social/moderation';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { isAbove, press, pressBackKey, settle } from '../renderOverlayHosts';
import { MessageSnackbar } from '../toast/MessageSnackbar';
import { ReportDialog } from './ReportDialog';
import { useReportDialogStore } from './useReportDialogStore';

const { showDialog, hideDialog } = useReportDialogStore.getState();
const UNCLEAR = '网络不稳定，还不能确定举报是否已提交。为避免重复，不会再次提交';

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <PaperProvider>
      <ReportDialog />
      <MessageSnackbar />
    </PaperProvider>,
  );
});
afterEach(() => settle(hideDialog));

test('a failed report stays open with its choices, below the toast', async () => {
  let error: string | undefined = '今天举报太多次了';
  const requests = fakeServer(() => (error ? { status: 500, error } : {}));
  await settle(() => showDialog(ForumEntityType.COMMENT, 'c1'));
  await press('色情');
  await fireEvent.changeText(screen.getByPlaceholderText('请补充说明…'), '  ');
  await press('提交');
  expect(isAbove('举报提交失败：今天举报太多次了', '举报原因')).toBe(true);

  error = undefined;
  await press('提交');
  expect(requests.at(-1)).toMatchObject({
    url: '/reports/create',
    params: { relatedType: 'comment', relatedId: 'c1' },
    data: '{"reason":"pornography"}',
  });
  expect(screen.getByText('举报已提交')).toBeOnTheScreen();
  expect(screen.queryByText('举报原因')).toBeNull();
});

test('a late success does not close a newer report', async () => {
  const response = new PromiseDefer<object>();
  fakeServer(() => response.promise);
  await settle(() => showDialog(ForumEntityType.COMMENT, 'c1'));
  await press('色情');
  await press('提交');
  await pressBackKey();
  await settle(() => showDialog(ForumEntityType.COMMENT, 'c1'));
  await settle(() => response.resolve({}));
  expect(screen.getByText('举报已提交')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: '其他' })).toBeSelected();
  expect(screen.getByRole('button', { name: '提交' })).toBeEnabled();
});

test.each<[ForumEntityType, string, string]>([
  ['comment', 'c2', '举报已提交'],
  ['comment', 'blocked before', UNCLEAR],
  ['work_comment', 'c2', UNCLEAR],
])(
  'sends the report of a %s (%s) only once, even if the response is lost',
  async (type, id, outcome) => {
    const blocked = [{ blocked_type: type, blocked_id: 'blocked before', created_at: 1 }];
    const requests = fakeServer(({ url }) => {
      if (url === '/blocks/getList') return { data: { items: blocked, pageSize: 20 } };
      return { status: 504 };
    });
    await settle(() => showDialog(type, id));
    await press('提交');
    while (!screen.queryByText(/还不能确定/)) await settle();
    blocked.push({ blocked_type: type, blocked_id: id, created_at: 2 });
    await press('色情');
    await press('提交');
    expect(screen.getByText(outcome)).toBeOnTheScreen();
    expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
  },
);
