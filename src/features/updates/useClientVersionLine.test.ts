import { formatClientVersionLine } from './useClientVersionLine';

const UPDATE = {
  isEnabled: true,
  isEmbeddedLaunch: false,
  otaSeq: 5,
  updateId: 'a',
  channel: 'pre',
};

test.each([
  [{}, '当前版本: 1.8.2（OTA.5）'],
  [{ isEmbeddedLaunch: true }, '当前版本: 1.8.2'],
  [{ isEnabled: false }, '当前版本: 1.8.2'],
  [{ otaSeq: null }, '当前版本: 1.8.2'],
])('with %j, the version line is "%s"', (difference, line) => {
  expect(formatClientVersionLine('1.8.2', { ...UPDATE, ...difference })).toBe(line);
});
