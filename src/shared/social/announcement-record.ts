/** A text that the makers publish for all users. */
export type AnnouncementRecord = {
  announcement_id: string;
  /** Markdown; its pictures and videos may tell their size. */
  content: string;
  created_at: number;
};
