import { toError, toErrorOrUndefined } from './errors';
import { Logger } from './logger';

const bareObject = Object.create(null);

test.each([
  [' 超时 ', '超时', ' 超时 '],
  ['', '失败', ''],
  [undefined, '失败', undefined],
  [42, '失败: 42', '42'],
  [bareObject, '失败: [object Object]', '[object Object]'],
])('converts the thrown value %p to an error', (thrown, message, plainMessage) => {
  expect(toError(thrown, '失败').message).toBe(message);
  expect(toErrorOrUndefined(thrown)?.message).toBe(plainMessage);
});

let lines: unknown[][];

beforeEach(() => {
  lines = [];
  for (const level of ['debug', 'warn', 'error', 'time'] as const) {
    jest.spyOn(console, level).mockImplementation((...args) => void lines.push([level, ...args]));
  }
});

test('the limit for repeated messages applies to all levels together', () => {
  const logger = new Logger(['warn', 'error']);
  logger.debugLimited(2, '慢', bareObject);
  for (let i = 0; i < 3; i++) logger.warnLimited(2, '慢', bareObject);
  logger.errorLimited(2, '慢', bareObject);
  logger.errorLimited(2, '断');
  expect(lines).toEqual([
    ['warn', '慢', bareObject],
    ['warn', '慢', bareObject],
    ['error', '断'],
  ]);
});

test('a quiet logger still writes errors', () => {
  const logger = new Logger(false);
  logger.debug('a');
  logger.time('b');
  logger.error('c');
  expect(lines).toEqual([['error', 'c']]);
});

test('logs an error, and reports it even if its level is disabled', () => {
  const report = jest.fn();
  const options = { level: 'fatal', tags: { area: 'pay', logger: 'x' }, extra: { order: 7 } };
  new Logger().errorAndReport('支付失败', ' 超时 ', options);
  new Logger([]).setErrorReporter(report).errorAndReport('支付失败', ' 超时 ', options);
  expect(lines).toEqual([
    ['error', '支付失败', { errorMessage: '超时', errorName: 'Error', order: 7 }],
  ]);
  expect(report.mock.calls).toEqual([
    [
      new Error('超时'),
      {
        level: 'fatal',
        tags: { area: 'pay', logger: 'errorAndReport' },
        logMessage: '支付失败',
        extra: { logMessage: '支付失败', order: 7 },
      },
    ],
  ]);
});
