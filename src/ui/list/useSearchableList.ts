import { useRef, useState } from 'react';
import type { CursorPage } from './createCursorPager';
import { useCursorPagination } from './useCursorPagination';

type SearchableListOptions<Row> = {
  loadData: (options: { params: { cursor?: number; keyword: string } }) => Promise<CursorPage<Row>>;
  errorMessagePrefix: string;
};

export type SearchableListState<Row> = ReturnType<typeof useSearchableList<Row>>;

/** Loads a list that the server can search. Later pages and refreshes keep the latest keyword. */
export function useSearchableList<Row>({
  loadData,
  errorMessagePrefix,
}: SearchableListOptions<Row>) {
  const [searchKeyword, setSearchKeyword] = useState('');
  const keyword = useRef('');
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => loadData({ params: { cursor, keyword: keyword.current } }),
    errorMessagePrefix,
  });
  const search = (newKeyword: string) => {
    keyword.current = newKeyword;
    setSearchKeyword(newKeyword);
    pagination.refresh();
  };
  return { pagination, searchKeyword, search };
}
