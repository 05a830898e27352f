import { MarkdownBlocks, type MarkdownRules } from '@/features/media/markdown/MarkdownBlocks';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { ArticleImage } from './ArticleImage';
import { parseArticle } from './parseArticle';

const RULES: MarkdownRules = {
  image: ({ url, alt, data }) => {
    const uri = resolveImageAddress(url, 'gallery');
    return uri ? <ArticleImage uri={uri} alt={alt ?? undefined} size={data?.size} /> : null;
  },
};

export function ArticleBody({ html }: { html: string }) {
  return <MarkdownBlocks nodes={parseArticle(html)} rules={RULES} />;
}
