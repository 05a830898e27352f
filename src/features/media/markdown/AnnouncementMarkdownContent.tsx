import { memo } from 'react';
import { MarkdownContent } from './MarkdownContent';
import { makeAnnouncementMarkdownRules } from './makeAnnouncementMarkdownRules';

type AnnouncementMarkdownContentProps = {
  content: string;
  /** Whether the text is in view. Its videos stop when the text leaves the view. */
  active: boolean;
};

/** Memoized, so that text isn't parsed again whenever the surrounding page renders. */
export const AnnouncementMarkdownContent = memo(function AnnouncementMarkdownContent({
  content,
  active,
}: AnnouncementMarkdownContentProps) {
  return <MarkdownContent content={content} rules={makeAnnouncementMarkdownRules(active)} />;
});
