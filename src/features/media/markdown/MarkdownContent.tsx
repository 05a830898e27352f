import { MarkdownBlocks, type MarkdownRules } from './MarkdownBlocks';
import { parseMarkdown } from './parseMarkdown';

type MarkdownContentProps = { content: string; rules?: MarkdownRules };

export function MarkdownContent({ content, rules }: MarkdownContentProps) {
  return <MarkdownBlocks nodes={parseMarkdown(content).children} rules={rules} />;
}
