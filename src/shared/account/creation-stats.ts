/** What a person's works have come to. */
export type CreationStats = {
  popularity: number;
  /** Received by the person's works. */
  likes: number;
  public_work_count: number;
};
