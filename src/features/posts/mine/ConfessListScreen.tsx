import type { PostRecord } from '@/shared/social/post';
import { SearchableList } from '@/ui/list/SearchableList';
import { useSearchableList } from '@/ui/list/useSearchableList';
import { apiConfessionsGetListByUserId } from '../api';
import { useDeleteConfession } from '../card/useDeleteConfession';
import { ConfessItem } from './ConfessItem';

export function ConfessListScreen() {
  const list = useSearchableList({
    loadData: apiConfessionsGetListByUserId,
    errorMessagePrefix: '帖子加载失败',
  });
  const { deleteConfession, isDeleting } = useDeleteConfession();

  const remove = async (post: PostRecord) => {
    const deleted = await deleteConfession(post);
    if (deleted) list.pagination.removeItem((row) => row.confession_id === deleted.confession_id);
  };

  return (
    <SearchableList
      list={list}
      placeholder="搜索帖子..."
      searchTrackName="搜索帖子"
      emptyText="你还没有发表过帖子"
      keyExtractor={(post) => post.confession_id}
      renderItem={(post) => <ConfessItem post={post} isDeleting={isDeleting} onDelete={remove} />}
    />
  );
}
