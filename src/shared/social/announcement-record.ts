/** A text that the team publishes for all users. */
export type AnnouncementRecord = {
  announcement_id: string;
  /** Markdown, whose images and videos may specify their size. */
  content: string;
  created_at: number;
};
