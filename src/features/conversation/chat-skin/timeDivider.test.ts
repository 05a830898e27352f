import type { ChatMessage } from '@/shared/chat/message-list';
import { formatTimeDividerText, shouldShowTimeBefore } from './timeDivider';

const at = (...time: [number, number, number, number, number, number?]) =>
  new Date(...time).getTime();

test.each([
  ['5 minutes later', at(2025, 4, 6, 12, 0), at(2025, 4, 6, 12, 5), true],
  ['less than 5 minutes later', at(2025, 4, 6, 12, 0), at(2025, 4, 6, 12, 4, 59), false],
  ['on the next day', at(2025, 4, 6, 23, 58), at(2025, 4, 7, 0, 1), true],
  ['without a time', at(2025, 4, 6, 12, 0), undefined, true],
  ['below a message without a time', null, at(2025, 4, 6, 12, 0), true],
])(
  'decides whether a message %s gets a time divider (%#)',
  (_, previousTime, createdAt, expected) => {
    const messages = [{}, { createdAt }] as ChatMessage[];
    expect(shouldShowTimeBefore(1, messages, previousTime)).toBe(expected);
  },
);

test.each([
  [at(2025, 4, 6, 0, 0), '今天 00:00'],
  [at(2025, 4, 6, 23, 5), '今天 23:05'],
  [at(2025, 4, 5, 0, 0), '昨天 00:00'],
  [at(2025, 4, 4, 23, 59), '5月4日 23:59'],
  [at(2024, 11, 31, 9, 3), '2024年12月31日 09:03'],
  [null, '-'],
])('formats %s as "%s"', (time, expected) => {
  expect(formatTimeDividerText(time, at(2025, 4, 6, 15, 0))).toBe(expected);
});
