import { memo } from 'react';
import { MarkdownContent } from './MarkdownContent';
import { makeAnnouncementMarkdownRules } from './makeAnnouncementMarkdownRules';

type AnnouncementMarkdownContentProps = {
  content: string;
  /** Whether the text is in view: only then do its videos play. */
  active: boolean;
};

/** Stays as it is while something beside it is typed. */
export const AnnouncementMarkdownContent = memo(function AnnouncementMarkdownContent({
  content,
  active,
}: AnnouncementMarkdownContentProps) {
  return <MarkdownContent content={content} rules={makeAnnouncementMarkdownRules(active)} />;
});
