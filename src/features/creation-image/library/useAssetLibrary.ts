import { useQueries } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { apiCreationMediaDelete, apiCreationMediaGetList } from './api';
import { type AssetLibraryTabId, listScenesOfTab } from './assetLibraryTabs';

const LIBRARY_KEY = 'creation-media';

async function loadScene(scene_type: MediaSceneType): Promise<CreationMediaItem[]> {
  try {
    return (await apiCreationMediaGetList({ params: { scene_type } })).items;
  } catch (error) {
    showFailure(error, '加载资源库失败');
    throw error;
  }
}

/** Joins the lists, newest first. Returns undefined until all of them have loaded. */
function joinLists(lists: readonly (CreationMediaItem[] | undefined)[]) {
  if (lists.includes(undefined)) return undefined;
  return lists.flatMap((list) => list ?? []).sort((a, b) => b.created_at - a.created_at);
}

/** Loads the images of a tab. Loaded images stay visible while they are refetched. */
export function useAssetLibrary(tabId: AssetLibraryTabId) {
  return useQueries({
    queries: listScenesOfTab(tabId).map((scene) => ({
      queryKey: [LIBRARY_KEY, scene],
      queryFn: () => loadScene(scene),
    })),
    combine: summarize,
  });
}

type SceneQuery = { data?: CreationMediaItem[]; isFetching: boolean; refetch: () => unknown };

// Defined outside the hook, so that the lists aren't joined again on every render.
function summarize(queries: SceneQuery[]) {
  return {
    items: joinLists(queries.map(({ data }) => data)),
    isLoading: queries.some(({ data, isFetching }) => !data && isFetching),
    reload: () => {
      for (const { refetch } of queries) refetch();
    },
  };
}

export async function deleteLibraryAsset(
  mediaId: string,
  scene_type: MediaSceneType,
): Promise<boolean> {
  try {
    await apiCreationMediaDelete(
      { params: { id: mediaId } },
      {
        isDone: async (options) => {
          const { items } = await apiCreationMediaGetList({ params: { scene_type } }, options);
          return !items.some(({ media_id }) => media_id === mediaId);
        },
      },
    );
  } catch (error) {
    showFailure(error, '删除失败');
    return false;
  }
  queryClient.setQueriesData<CreationMediaItem[]>({ queryKey: [LIBRARY_KEY] }, (items) =>
    items?.filter(({ media_id }) => media_id !== mediaId),
  );
  queryClient.invalidateQueries({ queryKey: [LIBRARY_KEY] });
  return true;
}
