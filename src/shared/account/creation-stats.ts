/** Totals over a user's public works. */
export type CreationStats = {
  popularity: number;
  /** Likes that the works received. */
  likes: number;
  public_work_count: number;
};
