import type { Nodes } from 'mdast';
import { parseArticle } from './parseArticle';

/** Returns a node in a short notation, such as `strong(two)`. */
function outline(node: Nodes): string {
  if (node.type === 'text') return node.value;
  if (node.type === 'image') return `image(${node.url} ${JSON.stringify(node.data?.size)})`;
  const inner = 'value' in node ? node.value : 'children' in node ? node.children.map(outline) : '';
  const content = typeof inner === 'string' ? inner : inner.join('|');
  return `${node.type}(${node.type === 'link' ? `${node.url} ` : ''}${content})`;
}

const read = (html: string) => parseArticle(html).map(outline);

test.each([
  ['scripts', '<p>甲</p><script>alert(1)</script><style>p{}</style><iframe>丙</iframe>乙'],
  ['event attributes', '<p onclick="alert(1)">甲</p><svg onload="alert(1)"></svg><div>乙'],
  [
    'a head',
    '<html><head><title>题</title></head><body><p>甲</p>\n\n<!-- 丙 --><p>乙</p></body></html>',
  ],
])('keeps only the text of a document with %s', (_case, html) => {
  expect(read(html)).toEqual(['paragraph(甲)', 'paragraph(乙)']);
});

test.each([
  [
    'line breaks in the source',
    '<p>\n  one\n  <b> two </b>\n three<br>\n four &amp; </p>',
    ['paragraph(one |strong(two )|three|break()|four & )'],
  ],
  [
    'text between blocks',
    '前<h2>题</h2>后 <hr><p><br></p>',
    ['paragraph(前)', 'heading(题)', 'paragraph(后 )', 'thematicBreak()'],
  ],
  [
    'a link around blocks',
    '<a href=" https://lumo.test "><p>甲</p><p><i>乙</i></p></a>',
    ['paragraph(link(https://lumo.test 甲))', 'paragraph(link(https://lumo.test emphasis(乙)))'],
  ],
  [
    'a list within a list',
    '<ul><li>甲</li><ul><li>乙</li></ul></ul>',
    ['list(listItem(paragraph(甲)|list(listItem(paragraph(乙)))))'],
  ],
  ['code', '<pre>\n<code>a\n  &lt;b&gt;\n</code></pre>', ['code(a\n  <b>)']],
  [
    'pictures',
    '<img src="a.png" style="width: 50%" width="9"><a href="/x"><img src="b.png" width="20px" height=10></a>',
    ['paragraph(image(a.png {"widthPercent":50})|link(/x image(b.png {"width":20,"height":10})))'],
  ],
])('parses %s', (_case, html, blocks) => {
  expect(read(html)).toEqual(blocks);
});
