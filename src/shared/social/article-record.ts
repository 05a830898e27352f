/** The response of GET /articles/getById. */
export type ArticleRecord = {
  title?: string;
  htmlContent?: string;
};
