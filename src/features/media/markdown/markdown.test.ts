import { parseMarkdown } from './parseMarkdown';
import { resolveMediaLayout } from './resolveMediaLayout';
import { splitAroundImages } from './splitAroundImages';

const PORTRAIT = 0.5625;

test.each([
  ['no hints', 300, 2, {}, { width: 300, height: 150 }],
  ['a width', 300, 4 / 3, { width: 200 }, { width: 200, height: 150 }],
  ['a height', 300, 0.5, { height: 100 }, { width: 50, height: 100 }],
  ['both, too wide', 300, PORTRAIT, { width: 320, height: 180 }, { width: 300, height: 168.75 }],
  ['a height that makes it too wide', 300, 2, { height: 300 }, { width: 300, height: 150 }],
  ['no container yet', 0, PORTRAIT, { width: 320, height: 180 }, null],
])('computes the size of media with %s', (_case, containerWidth, aspectRatio, hints, frame) => {
  expect(resolveMediaLayout(containerWidth, aspectRatio, hints)).toEqual(frame);
});

/** Returns the parts of the first paragraph. Images appear as `<url>`, followed by their link. */
function splitFirstParagraph(text: string): string[] {
  const [first] = parseMarkdown(text).children;
  if (first?.type !== 'paragraph') throw new Error('no paragraph');
  return splitAroundImages(first.children).map((run) =>
    'image' in run ? `<${run.image.url}>${run.href ?? ''}` : run.words.map(readWords).join(''),
  );
}

function readWords(node: object): string {
  if ('value' in node) return String(node.value);
  if ('children' in node) return `[${(node.children as object[]).map(readWords).join('')}]`;
  return '/';
}

test.each([
  ['前 ![图](a.png)\n后', ['前', '<a.png>', '后']],
  ['**粗 ![](a.png) 体**', ['[粗 ]', '<a.png>', '[ 体]']],
  ['[![](a.png)](https://lumo.test)', ['<a.png>https://lumo.test']],
  ['![](a.png)  \n![](b.png)', ['<a.png>', '<b.png>']],
  ['![图][1] 见 [说明][1]\n\n[1]: a.png\n[1]: b.png', ['<a.png>', '见 [说明]']],
  ['一行\n又一行 <b>', ['一行\n又一行 <b>']],
])('splits the text %j at its images', (text, pieces) => {
  expect(splitFirstParagraph(text)).toEqual(pieces);
});

test('recognizes bold text that begins or ends with Chinese punctuation', () => {
  expect(splitFirstParagraph('**注意：**明天的**“夜市”**不开')).toEqual([
    '[注意：]明天的[“夜市”]不开',
  ]);
});
