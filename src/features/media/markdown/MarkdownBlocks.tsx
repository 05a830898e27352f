import type { Image, List, Nodes, PhrasingContent, RootContent } from 'mdast';
import { createElement, Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { MarkdownLink } from './MarkdownLink';
import { canOpenLink, openLink } from './openLink';
import { splitAroundImages } from './splitAroundImages';
import {
  CodeBlock,
  CodeText,
  DeletedText,
  DividerLine,
  EmphasisText,
  HeadingText,
  ListBlock,
  ListItemBlock,
  ParagraphText,
  QuoteBlock,
  StrongText,
} from './textElements';
import { walkNodes } from './walkNodes';

export type MarkdownRules = {
  /** Draws the images. Without this function, images are left out. */
  image?: (image: Image) => ReactNode;
};

type MarkdownBlocksProps = { nodes: readonly RootContent[]; rules?: MarkdownRules };

/** Draws parsed text, whether it was written in Markdown or HTML. */
export function MarkdownBlocks({ nodes, rules = {} }: MarkdownBlocksProps) {
  return <View>{drawBlocks(nodes, { rules, depth: 0 })}</View>;
}

/** Deeper nesting is shown as plain text, because a phone can't lay out thousands of levels. */
const MAX_DEPTH = 10;

type Surroundings = {
  rules: MarkdownRules;
  /** The number of quotes and lists around the text. */
  depth: number;
  isDense?: boolean;
  within?: 'quote' | 'list';
};

/** Passes the parts as separate children, so that React doesn't ask for keys. */
function drawEach<Part>(parts: readonly Part[], draw: (part: Part, index: number) => ReactNode) {
  return createElement(Fragment, null, ...parts.map(draw));
}

function drawBlocks(nodes: readonly RootContent[], around: Surroundings): ReactNode {
  return drawEach(nodes, (node) => drawBlock(node, around));
}

function drawBlock(node: RootContent, around: Surroundings): ReactNode {
  const { depth, isDense, within } = around;
  if (depth === MAX_DEPTH) {
    return (
      <ParagraphText isDense={isDense} within={within}>
        {readText(node)}
      </ParagraphText>
    );
  }
  switch (node.type) {
    case 'paragraph':
      return drawTextAndImages(node.children, around.rules, (words) => (
        <ParagraphText isDense={isDense} within={within}>
          {words}
        </ParagraphText>
      ));
    case 'heading':
      return drawTextAndImages(node.children, around.rules, (words) => (
        <HeadingText level={node.depth}>{words}</HeadingText>
      ));
    case 'blockquote':
      return <QuoteBlock>{drawQuote(node.children, around)}</QuoteBlock>;
    case 'list':
      return drawList(node, around);
    case 'code':
      return <CodeBlock>{node.value}</CodeBlock>;
    case 'thematicBreak':
      return <DividerLine />;
    default:
      return null;
  }
}

/** Omits the space below the last paragraph, because the quote has its own padding. */
function drawQuote(nodes: readonly RootContent[], { rules, depth }: Surroundings): ReactNode {
  return drawEach(nodes, (node, index) =>
    drawBlock(node, {
      rules,
      depth: depth + 1,
      isDense: index === nodes.length - 1,
      within: 'quote',
    }),
  );
}

function drawList(
  { ordered, start, spread, children }: List,
  { rules, depth }: Surroundings,
): ReactNode {
  const isDense = !spread && children.every((item) => !item.spread);
  return (
    <ListBlock>
      {drawEach(children, (item, index) => (
        <ListItemBlock marker={ordered ? `${(start ?? 1) + index}.` : '•'}>
          {drawBlocks(item.children, { rules, depth: depth + 1, isDense, within: 'list' })}
        </ListItemBlock>
      ))}
    </ListBlock>
  );
}

function readText(node: Nodes): string {
  return [...walkNodes(node)].flatMap((part) => ('value' in part ? part.value : [])).join(' ');
}

/** Draws images as separate blocks between the parts of the text. */
function drawTextAndImages(
  nodes: readonly PhrasingContent[],
  rules: MarkdownRules,
  drawText: (words: ReactNode) => ReactNode,
): ReactNode {
  return drawEach(splitAroundImages(nodes), (run) =>
    'words' in run ? drawText(drawInlineNodes(run.words)) : drawImage(run, rules),
  );
}

function drawImage({ image, href }: { image: Image; href?: string }, rules: MarkdownRules) {
  const picture = rules.image?.(image);
  if (!picture || !href || !canOpenLink(href)) return picture;
  return (
    <PressableExt
      accessibilityRole="link"
      accessibilityLabel={image.alt || '打开链接'}
      onPress={() => openLink(href)}
    >
      {picture}
    </PressableExt>
  );
}

function drawInlineNodes(nodes: readonly PhrasingContent[]): ReactNode {
  return drawEach(nodes, drawInlineNode);
}

function drawInlineNode(node: PhrasingContent): ReactNode {
  switch (node.type) {
    case 'text':
      return node.value;
    case 'break':
      return '\n';
    case 'inlineCode':
      return <CodeText>{node.value}</CodeText>;
    case 'strong':
      return <StrongText>{drawInlineNodes(node.children)}</StrongText>;
    case 'emphasis':
      return <EmphasisText>{drawInlineNodes(node.children)}</EmphasisText>;
    case 'delete':
      return <DeletedText>{drawInlineNodes(node.children)}</DeletedText>;
    case 'link':
      return <MarkdownLink href={node.url}>{drawInlineNodes(node.children)}</MarkdownLink>;
    default:
      return null;
  }
}
