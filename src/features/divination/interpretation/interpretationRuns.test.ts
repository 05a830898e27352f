import { waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import {
  ensureInterpretation,
  retryInterpretation,
  useInterpretationRuns,
} from './interpretationRuns';

const REPORT = { interpretation: '乾为天', conclusion: '可以', advice: '' };
const PLAN = [
  { action: 'lines', description: '看爻' },
  { action: 'words', description: '读辞', descriptionAsync: true },
  { action: 'report', description: '成文' },
];

type Request = { path: string; action?: string; prevResult?: unknown };
type Reply = { success?: boolean; error?: string; data?: unknown };

/** Returns a log of the requests. `answer` can replace the default responses. */
function startServer(
  answer: (request: Request) => Reply | Promise<Reply> | undefined = () => undefined,
) {
  const requests: string[] = [];
  fakeServer(({ url = '', data }) => {
    const { action, prevResult } = JSON.parse(data);
    const path = url.replace('/interpret/', '');
    requests.push([path, action, prevResult].filter(Boolean).join(' '));
    const usual: Record<string, unknown> = {
      getTasks: { tasks: PLAN },
      getDesc: { description: '读乾卦的辞' },
      execTask: { result: action === 'report' ? REPORT : `${action}!` },
    };
    return answer({ path, action, prevResult }) ?? { data: usual[path] };
  });
  return requests;
}

function signIn(userId: number | null): void {
  const auth = userId && { token: 't', user: { user_id: userId } };
  useGlobalAuthStore.getState().setAuth(auth || null);
  if (userId) handleSignedInUser(userId);
}

const readRun = () => useInterpretationRuns.getState().d1;
const readStates = () => readRun()?.steps?.map(({ state }) => state);
const toasted = (text: string) =>
  waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(text));

beforeEach(() => {
  signIn(1);
  useInterpretationRuns.setState({}, true);
});

test('passes each step the previous result, and joins an existing run instead of starting another', async () => {
  const requests = startServer();
  await Promise.all([ensureInterpretation('d1'), ensureInterpretation('d1')]);
  await ensureInterpretation('d1');
  expect(requests).toEqual([
    'getTasks',
    'execTask lines',
    'getDesc words lines!',
    'execTask words lines!',
    'execTask report words!',
  ]);
  expect(readRun()).toMatchObject({ isRunning: false, result: REPORT });
  expect(readRun()?.steps?.[1]?.description).toBe('读乾卦的辞');
  await toasted('解读报告已生成');
});

test('stops at a rejected step, and a retry starts the same plan from the first step', async () => {
  let isServerBusy = true;
  const requests = startServer(({ path, action }) =>
    isServerBusy && path === 'execTask' && action === 'words'
      ? { success: false, error: '忙' }
      : undefined,
  );
  await ensureInterpretation('d1');
  expect(readStates()).toEqual(['resolved', 'rejected', 'idle']);
  expect(readRun()).toMatchObject({ isRunning: false, steps: [{}, { error: '忙' }, {}] });
  await toasted('解读报告生成失败：忙');

  isServerBusy = false;
  requests.length = 0;
  await retryInterpretation('d1');
  expect(requests[0]).toBe('execTask lines');
  expect(readStates()).toEqual(['resolved', 'resolved', 'resolved']);
  expect(readRun()?.result).toEqual(REPORT);
});

test.each([
  ['no plan', 'getTasks', { tasks: [] }, { planError: 'Failed to get interpretation tasks' }],
  [
    'an empty report',
    'execTask',
    { result: { ...REPORT, interpretation: ' ', conclusion: '' } },
    {},
  ],
  ['nothing', 'execTask', null, {}],
])(
  'treats a response with %s as failed and allows a retry',
  async (_, brokenPath, data, outcome) => {
    let isBroken = true;
    startServer(({ path }) => (isBroken && path === brokenPath ? { data } : undefined));
    await ensureInterpretation('d1');
    expect(readRun()).toMatchObject({ isRunning: false, ...outcome });
    expect(readRun()?.result).toBeUndefined();
    isBroken = false;
    await retryInterpretation('d1');
    expect(readRun()?.result).toEqual(REPORT);
  },
);

test.each([
  ['continues when its guest signs in', null, 1, REPORT],
  ['is forgotten when its owner signs out', 1, null, undefined],
  ["isn't available to another user", 1, 2, undefined],
])('an interpretation run %s', async (_, userBefore, userAfter, result) => {
  signIn(userBefore);
  let answer = (_reply: Reply) => {};
  startServer(({ action }) =>
    action === 'lines' ? new Promise<Reply>((resolve) => (answer = resolve)) : undefined,
  );
  const run = ensureInterpretation('d1');
  await waitFor(() => expect(readStates()?.[0]).toBe('pending'));
  await new Promise(setImmediate);
  signIn(userAfter);
  answer({ data: { result: 'lines!' } });
  await run;
  expect(readRun()?.result).toEqual(result);
  expect(readRun()?.isRunning ?? false).toBe(false);
});
