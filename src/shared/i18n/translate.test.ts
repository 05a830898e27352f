import { translate } from './translate';

const inEnglish = { locale: 'en-US' };

test('keeps the source texts in the configured locale', () => {
  expect(translate('下一步')).toBe('下一步');
  expect(translate('请先阅读（{seconds}秒）', { seconds: 10 })).toBe('请先阅读（10秒）');
  expect(translate('请先阅读（{seconds}秒）')).toBe('请先阅读（{seconds}秒）');
});

test.each([
  ['下一步', 'Next'],
  ['请先阅读（{seconds}秒）', 'Please read first (10s)'],
  ['请先阅读（10秒）', '请先阅读（10秒）'],
  ['constructor', 'constructor'],
  ['', ''],
])('translates "%s" to "%s" in English', (text, translation) => {
  expect(translate(text, { seconds: 10 }, inEnglish)).toBe(translation);
});
