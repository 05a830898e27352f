import { create } from 'zustand';
import { addToLibrary } from '@/platform/device/mediaLibrary';
import type { MediaLibraryAsset } from '@/platform/device/mediaLibraryTypes';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createInvalidator } from '@/shared/util/timing';
import { closeAtSignOut } from '@/ui/overlays/closeAtSignOut';
import { message } from '@/ui/overlays/toast/message';
import { fetchMediaLibraryAssetsPage, findAlbumCover, loadMediaPickerAlbumRows } from './albums';
import { MEDIA_PICKER_PAGE_SIZE, MEDIA_PICKER_RECENTS_ID } from './constants';
import { ensureMediaLibraryPermission } from './ensureMediaLibraryPermission';
import { resolveMediaPickerMaxCount, resolveMediaPickerMediaTypes } from './pickOptions';
import type {
  MediaPickerAlbum,
  MediaPickerOpenOptions,
  MediaPickResult,
  UploadedMediaItem,
} from './types';

type MediaPickerUiState = {
  /** Identifies one opening of the picker. Keeps its value after the picker closes. */
  pickId: number;
  visible: boolean;
  openPickOptions: MediaPickerOpenOptions | null;
  albums: readonly MediaPickerAlbum[];
  /** Whether the app can access only the media that the user selected. The user can add more. */
  isAccessLimited: boolean;
  activeAlbumId: string;
  /** The album that `assets` belong to. Changes once a newly chosen album has loaded. */
  loadedAlbumId: string;
  /** Newest first. */
  assets: readonly MediaLibraryAsset[];
  endCursor?: string;
  hasNextPage: boolean;
  /** The ids of assets and links, in order of selection. */
  selectedIds: readonly string[];
  albumDropdownOpen: boolean;
  initializing: boolean;
  loadingMore: boolean;
  /** The part of the selection that is being uploaded. */
  uploading: 'files' | 'links' | null;
};

type MediaPickerState = MediaPickerUiState & {
  /**
   * Resolves to the uploaded files, or to null if there are none. Opening the picker again resolves
   * the earlier call to null.
   */
  open: (options: MediaPickerOpenOptions) => Promise<MediaPickResult | null>;
  close: () => void;
  setActiveAlbumId: (albumId: string) => Promise<void>;
  toggleAlbumDropdown: () => void;
  toggleSelectAsset: (id: string) => void;
  loadNextPage: () => Promise<void>;
  /**
   * Lets the user give the app access to more media. Selects the new media if the platform reports
   * them.
   */
  addAssets: () => Promise<void>;
  setUploading: (pickId: number, uploading: MediaPickerUiState['uploading']) => void;
};

const MAX_COVERS = 60;
const COVERS_AT_A_TIME = 4;

function makeUiState(): MediaPickerUiState {
  return {
    pickId: 0,
    visible: false,
    openPickOptions: null,
    albums: [],
    isAccessLimited: false,
    activeAlbumId: MEDIA_PICKER_RECENTS_ID,
    loadedAlbumId: MEDIA_PICKER_RECENTS_ID,
    assets: [],
    endCursor: undefined,
    hasNextPage: false,
    selectedIds: [],
    albumDropdownOpen: false,
    initializing: false,
    loadingMore: false,
    uploading: null,
  };
}

/** The call of `open` that hasn't resolved yet, if there is one. */
let pending: { pickId: number; result: PromiseDefer<MediaPickResult | null> } | null = null;
let pickCount = 0;

/** Discards the responses of earlier requests for assets. */
const invalidateLoads = createInvalidator();

function settleMediaPick(pickId: number, result: MediaPickResult | null): void {
  if (pending?.pickId !== pickId) return;
  const settled = pending;
  pending = null;
  invalidateLoads();
  useMediaPickerStore.setState({ visible: false });
  settled.result.resolve(result);
}

/**
 * Closes the picker and resolves `open` to the uploaded files, unless the picker was closed or
 * reopened in the meantime.
 */
export function settleMediaPickSuccess(pickId: number, imageItems: UploadedMediaItem[]): void {
  settleMediaPick(pickId, { imageItems });
}

/**
 * Closes the picker and resolves `open` to null, unless the picker was closed or reopened in the
 * meantime.
 */
export function settleMediaPickDismiss(pickId: number): void {
  settleMediaPick(pickId, null);
}

export const useMediaPickerStore = create<MediaPickerState>()((set, get) => {
  const reportFailure = (error: unknown) => {
    console.warn('[useMediaPickerStore]', error);
    message.error('加载相册失败，请重试');
  };

  const loadFirstPage = async (albumId: string, pageSize?: number) => {
    const isWanted = invalidateLoads();
    set({ loadingMore: false });
    const mediaTypes = resolveMediaPickerMediaTypes(get().openPickOptions);
    try {
      const { assets, endCursor, hasNextPage } = await fetchMediaLibraryAssetsPage({
        albumId,
        mediaTypes,
        first: pageSize,
      });
      if (!isWanted()) return;
      set({ assets, endCursor, hasNextPage, loadedAlbumId: albumId, initializing: false });
    } catch (error) {
      if (isWanted()) throw error;
    }
  };

  const hydrateAlbumCoverUris = async (pickId: number) => {
    const albums = get().albums.slice(0, MAX_COVERS);
    for (let start = 0; start < albums.length; start += COVERS_AT_A_TIME) {
      const group = albums.slice(start, start + COVERS_AT_A_TIME);
      const covers = new Map(
        await Promise.all(group.map(async ({ id }) => [id, await findAlbumCover(id)] as const)),
      );
      if (pending?.pickId !== pickId) return;
      set((state) => ({
        albums: state.albums.map((album) =>
          covers.has(album.id) ? { ...album, coverUri: covers.get(album.id) } : album,
        ),
      }));
    }
  };

  const loadLibrary = async (pickId: number, pageSize?: number) => {
    const mediaTypes = resolveMediaPickerMediaTypes(get().openPickOptions);
    const loadAlbums = async () => {
      const loaded = await loadMediaPickerAlbumRows(mediaTypes);
      if (pending?.pickId === pickId) set(loaded);
    };
    // In parallel, because listing the albums of a phone can take seconds.
    await Promise.all([loadFirstPage(MEDIA_PICKER_RECENTS_ID, pageSize), loadAlbums()]);
    if (pending?.pickId !== pickId) return;
    hydrateAlbumCoverUris(pickId).catch((error) => console.warn('[albumCovers]', error));
  };

  const show = async (pickId: number, options: MediaPickerOpenOptions) => {
    const isPending = () => pending?.pickId === pickId;
    try {
      const isAllowed = await ensureMediaLibraryPermission();
      if (!isPending()) return;
      if (!isAllowed) {
        settleMediaPickDismiss(pickId);
        return;
      }
      set({
        ...makeUiState(),
        pickId,
        visible: true,
        initializing: true,
        openPickOptions: options,
      });
      await loadLibrary(pickId);
    } catch (error) {
      if (!isPending()) return;
      settleMediaPickDismiss(pickId);
      reportFailure(error);
    }
  };

  return {
    ...makeUiState(),

    open: (options) => {
      if (pending) settleMediaPickDismiss(pending.pickId);
      pickCount += 1;
      pending = { pickId: pickCount, result: new PromiseDefer() };
      const { promise } = pending.result;
      void show(pickCount, options);
      return promise;
    },

    close: () => {
      if (pending) settleMediaPickDismiss(pending.pickId);
    },

    setActiveAlbumId: async (albumId) => {
      set({ albumDropdownOpen: false });
      if (albumId === get().activeAlbumId) return;
      set({ activeAlbumId: albumId, selectedIds: [], initializing: true });
      try {
        await loadFirstPage(albumId);
      } catch (error) {
        // Selects the previous album again, because its photos are still shown and scrolling has to
        // load more of them.
        set(({ loadedAlbumId }) => ({ activeAlbumId: loadedAlbumId, initializing: false }));
        reportFailure(error);
      }
    },

    toggleAlbumDropdown: () =>
      set(({ albumDropdownOpen }) => ({ albumDropdownOpen: !albumDropdownOpen })),

    toggleSelectAsset: (id) => {
      const { selectedIds, openPickOptions } = get();
      const maxCount = resolveMediaPickerMaxCount(openPickOptions);
      if (selectedIds.includes(id)) {
        set({ selectedIds: selectedIds.filter((selectedId) => selectedId !== id) });
      } else if (maxCount <= 1) {
        set({ selectedIds: [id] });
      } else if (selectedIds.length < maxCount) {
        set({ selectedIds: [...selectedIds, id] });
      } else {
        message.error(`最多选择 ${maxCount} 个媒体`);
      }
    },

    loadNextPage: async () => {
      const { hasNextPage, endCursor, loadingMore, initializing, activeAlbumId } = get();
      if (!hasNextPage || !endCursor || loadingMore || initializing) return;
      const isWanted = invalidateLoads();
      set({ loadingMore: true });
      try {
        const page = await fetchMediaLibraryAssetsPage({
          albumId: activeAlbumId,
          mediaTypes: resolveMediaPickerMediaTypes(get().openPickOptions),
          after: endCursor,
        });
        if (!isWanted()) return;
        set(({ assets }) => {
          // A photo taken in the meantime shifts the pages, so this page may repeat earlier photos.
          const knownIds = new Set(assets.map(({ id }) => id));
          return {
            assets: [...assets, ...page.assets.filter(({ id }) => !knownIds.has(id))],
            endCursor: page.endCursor,
            hasNextPage: page.hasNextPage,
            loadingMore: false,
          };
        });
      } catch (error) {
        if (!isWanted()) return;
        set({ loadingMore: false });
        reportFailure(error);
      }
    },

    addAssets: async () => {
      const { pickId, openPickOptions } = get();
      try {
        const added = await addToLibrary({
          mediaTypes: resolveMediaPickerMediaTypes(openPickOptions),
          multiple: resolveMediaPickerMaxCount(openPickOptions) > 1,
        });
        if (pending?.pickId !== pickId) return;
        const previousAssets = get().assets;
        await loadLibrary(pickId, previousAssets.length + MEDIA_PICKER_PAGE_SIZE);
        if (pending?.pickId !== pickId) return;
        set(({ assets, selectedIds }) => {
          // Deselects media that are no longer in the library, because the user may have withdrawn
          // access to them.
          const missingIds = new Set(previousAssets.map(({ id }) => id));
          for (const { id } of assets) missingIds.delete(id);
          return { selectedIds: selectedIds.filter((id) => !missingIds.has(id)) };
        });
        for (const id of added) get().toggleSelectAsset(id);
      } catch (error) {
        if (pending?.pickId === pickId) reportFailure(error);
      }
    },

    setUploading: (pickId, uploading) => {
      if (get().pickId === pickId) set({ uploading });
    },
  };
});

closeAtSignOut(() => useMediaPickerStore.getState().close());
