/** The token length of the database's full-text index, which can't find shorter keywords. */
export const MYSQL_NGRAM_FULLTEXT_MIN_TOKEN_LENGTH = 2;

export type HybridTextSearchMode = 'like' | 'fulltext';

/** Counts code points, as the index does, so that a surrogate pair counts as one character. */
export function getHybridTextSearchKeywordLength(keyword: string): number {
  return Array.from(keyword.trim()).length;
}

export function resolveHybridTextSearchMode(keyword: string): HybridTextSearchMode {
  const length = getHybridTextSearchKeywordLength(keyword);
  return length < MYSQL_NGRAM_FULLTEXT_MIN_TOKEN_LENGTH ? 'like' : 'fulltext';
}
