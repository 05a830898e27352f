import type { Definition, Root } from 'mdast';
import { fromMarkdown } from 'mdast-util-from-markdown';
import { cjkFriendlyExtension } from 'micromark-extension-cjk-friendly';
import { walkNodes } from './walkNodes';

// HTML tags are shown as typed.
const NO_HTML = { disable: { null: ['htmlFlow', 'htmlText'] } };
// Standard Markdown expects a space after "**注意：**", which Chinese texts don't have.
const CHINESE_EMPHASIS = cjkFriendlyExtension();

/** Parses Markdown and turns reference-style links and images into ordinary ones. */
export function parseMarkdown(text: string): Root {
  const root = fromMarkdown(text, { extensions: [NO_HTML, CHINESE_EMPHASIS] });
  const nodes = [...walkNodes(root)];
  const definitions = new Map<string, Definition>();
  for (const node of nodes) {
    if (node.type !== 'definition' || definitions.has(node.identifier)) continue;
    definitions.set(node.identifier, node);
  }
  for (const node of nodes) {
    if (node.type !== 'linkReference' && node.type !== 'imageReference') continue;
    const { url = '', title } = definitions.get(node.identifier) ?? {};
    Object.assign(node, { type: node.type === 'linkReference' ? 'link' : 'image', url, title });
  }
  return root;
}
