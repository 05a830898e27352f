import { parseBubbleTextParts } from './parseBubbleTextParts';

test.each([
  ['你好（笑）再见', ['你好', '*（笑）', '再见']],
  ['(走近(低声)说)好', ['*(走近(低声)说)', '好']],
  ['（一）（二）', ['*（一）（二）']],
  ['(笑） 前（未完', ['(笑） 前（未完']],
  ['好)吧（a)b）', ['好)吧', '*（a)b）']],
  ['', []],
])('splits "%s" into dialogue and stage directions', (text, expected) => {
  const parts = parseBubbleTextParts(text);
  expect(parts.map(({ type, value }) => (type === 'dialogue' ? value : `*${value}`))).toEqual(
    expected,
  );
});
