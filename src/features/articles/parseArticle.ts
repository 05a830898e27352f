import { parseDocument } from 'htmlparser2';
import type { BlockContent, Heading, Image, List, ListItem, PhrasingContent } from 'mdast';

export type ArticleImageSize = {
  width?: number;
  height?: number;
  /** In percent of the text's width. */
  widthPercent?: number;
};

declare module 'mdast' {
  interface ImageData {
    size?: ArticleImageSize;
  }
}

type HtmlNode = ReturnType<typeof parseDocument>['childNodes'][number];
type HtmlElement = Extract<HtmlNode, { attribs: unknown }>;
/** Applies the inline elements around a block, such as a link, to the words inside the block. */
type Wrap = (words: PhrasingContent[]) => PhrasingContent[];

const names = (list: string) => new Set(list.split(' '));

const BLOCKS = names(
  'address article aside blockquote body caption center dd details dialog div dl dt fieldset ' +
    'figcaption figure footer form h1 h2 h3 h4 h5 h6 header hr html li main nav ol p pre section ' +
    'summary table tbody td tfoot th thead tr ul',
);
/**
 * Elements whose content isn't part of the article's text, such as scripts, controls and fallback
 * texts for old browsers.
 */
const SKIPPED_ELEMENTS = names(
  'audio button canvas embed head iframe math noscript object script select style svg template ' +
    'textarea title video',
);

/** Parses an article's HTML. Keeps only text, basic formatting, links and images. */
export function parseArticle(html: string): BlockContent[] {
  return toBlocks(parseDocument(html).childNodes, (words) => words);
}

function toBlocks(nodes: readonly HtmlNode[], wrap: Wrap): BlockContent[] {
  const blocks: BlockContent[] = [];
  let line: PhrasingContent[] = [];
  const endLine = () => {
    const children = trimLine(line);
    if (children.length > 0) blocks.push({ type: 'paragraph', children: wrap(children) });
    line = [];
  };
  for (const node of nodes) {
    if (isOrHoldsBlock(node)) {
      endLine();
      blocks.push(...elementToBlocks(node, wrap));
    } else line.push(...toWords(node));
  }
  endLine();
  return blocks;
}

function isOrHoldsBlock(node: HtmlNode): node is HtmlElement {
  if (!('attribs' in node) || SKIPPED_ELEMENTS.has(node.name)) return false;
  return BLOCKS.has(node.name) || node.children.some(isOrHoldsBlock);
}

function elementToBlocks(element: HtmlElement, wrap: Wrap): BlockContent[] {
  const { name, children } = element;
  switch (name) {
    case 'h1':
    case 'h2':
    case 'h3':
    case 'h4':
    case 'h5':
    case 'h6': {
      const words = trimLine(children.flatMap(toWords));
      const depth = Number(name[1]) as Heading['depth'];
      return words.length > 0 ? [{ type: 'heading', depth, children: wrap(words) }] : [];
    }
    case 'ul':
    case 'ol':
      return [toList(element, wrap)];
    case 'blockquote':
      return [{ type: 'blockquote', children: toBlocks(children, wrap) }];
    case 'pre': {
      const value = readText(children.flatMap(toWords));
      return [{ type: 'code', value: value.replace(/^\r?\n|\s+$/g, '') }];
    }
    case 'hr':
      return [{ type: 'thematicBreak' }];
    default:
      return toBlocks(children, (words) => wrap(applyTag(element, words)));
  }
}

function toList({ name, attribs, children }: HtmlElement, wrap: Wrap): List {
  const items: ListItem[] = [];
  for (const node of children) {
    const isItem = 'attribs' in node && node.name === 'li';
    const blocks = toBlocks(isItem ? node.children : [node], wrap);
    const last = items.at(-1);
    // Content between the items, such as a nested list, belongs to the item before it.
    if (!isItem && last) last.children.push(...blocks);
    else if (isItem || blocks.length > 0) items.push({ type: 'listItem', children: blocks });
  }
  const spread = items.some((item) => item.children.filter(isParagraph).length > 1);
  const start = Number.parseInt(attribs.start ?? '', 10);
  return {
    type: 'list',
    ordered: name === 'ol',
    start: Number.isNaN(start) ? 1 : start,
    spread,
    children: items,
  };
}

function isParagraph({ type }: { type: string }): boolean {
  return type === 'paragraph';
}

function toWords(node: HtmlNode): PhrasingContent[] {
  if (node.type === 'text') return [{ type: 'text', value: node.data }];
  if (!('attribs' in node) || SKIPPED_ELEMENTS.has(node.name)) return [];
  if (node.name === 'br') return [{ type: 'break' }];
  if (node.name === 'img') return [toImage(node)];
  return applyTag(node, node.children.flatMap(toWords));
}

function applyTag({ name, attribs }: HtmlElement, children: PhrasingContent[]): PhrasingContent[] {
  switch (name) {
    case 'a':
      return [{ type: 'link', url: attribs.href?.trim() ?? '', children }];
    case 'strong':
    case 'b':
      return [{ type: 'strong', children }];
    case 'em':
    case 'i':
      return [{ type: 'emphasis', children }];
    case 'del':
    case 's':
      return [{ type: 'delete', children }];
    case 'code':
      return [{ type: 'inlineCode', value: readText(children) }];
    default:
      return children;
  }
}

function toImage({ attribs }: HtmlElement): Image {
  const { src = '', alt, width, height, style } = attribs;
  const ownWidth = /(?:^|;)\s*width\s*:([^;]+)/i.exec(style ?? '')?.[1] ?? width;
  const size = {
    width: readLength(ownWidth, 'px'),
    height: readLength(height, 'px'),
    widthPercent: readLength(ownWidth, '%'),
  };
  return { type: 'image', url: src, alt, data: { size } };
}

/** A number without a unit is in pixels. */
function readLength(text: string | undefined, wantedUnit: 'px' | '%'): number | undefined {
  const [, digits, unit = 'px'] = /^\s*(\d+(?:\.\d+)?)\s*(px|%)?\s*$/i.exec(text ?? '') ?? [];
  return unit.toLowerCase() === wantedUnit && Number(digits) > 0 ? Number(digits) : undefined;
}

function readText(words: readonly PhrasingContent[]): string {
  return words
    .map((word) => {
      if ('value' in word) return word.value;
      if ('children' in word) return readText(word.children);
      return word.type === 'break' ? '\n' : '';
    })
    .join('');
}

/** Collapses whitespace, removes leading spaces and drops blank words at the end of the line. */
function trimLine(words: PhrasingContent[]): PhrasingContent[] {
  collapseSpaces(words, true);
  return words.slice(0, words.findLastIndex(isVisible) + 1);
}

function isVisible(word: PhrasingContent): boolean {
  if ('children' in word) return word.children.some(isVisible);
  return word.type === 'image' || ('value' in word && word.value.trim() !== '');
}

/** Collapses whitespace in place. Returns whether a space after the words would be redundant. */
function collapseSpaces(words: readonly PhrasingContent[], startsAfterSpace: boolean): boolean {
  let isAfterSpace = startsAfterSpace;
  for (const word of words) {
    if ('children' in word) isAfterSpace = collapseSpaces(word.children, isAfterSpace);
    else if ('value' in word) {
      const text = word.value.replace(/[ \t\n\f\r]+/g, ' ');
      word.value = isAfterSpace ? text.replace(/^ /, '') : text;
      if (word.value) isAfterSpace = word.value.endsWith(' ');
    } else isAfterSpace = true;
  }
  return isAfterSpace;
}
