import { SearchableList } from '@/ui/list/SearchableList';
import { useSearchableList } from '@/ui/list/useSearchableList';
import { apiConfessionsGetListByUserId } from '../api';
import { useDeleteConfession } from '../card/useDeleteConfession';
import { tellPostNews } from '../postNews';
import { ConfessItem } from './ConfessItem';

export function ConfessListScreen() {
  const list = useSearchableList({
    loadData: apiConfessionsGetListByUserId,
    errorMessagePrefix: '帖子加载失败',
  });
  const { deleteConfession, isDeleting } = useDeleteConfession();

  const remove = async (confessionId: string) => {
    const deleted = await deleteConfession(confessionId);
    if (!deleted) return;
    list.pagination.removeItem((row) => row.confession_id === deleted.confession_id);
    tellPostNews({ postId: deleted.confession_id, post: null });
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
