/** The response of GET /articles/getById. */
export type ArticleRecord = {
  title?: string;
  /** The content of the HTML body. */
  htmlContent?: string;
};
