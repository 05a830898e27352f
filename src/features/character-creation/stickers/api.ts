import { apiClient } from '@/platform/server/apiClient';
import type {
  ImportedSticker,
  StickerAnalysis,
  StickerImportRequest,
  StickerLibraryItem,
  StickerLibraryQuery,
  StickerTag,
} from '@/shared/creation/stickers';

type Items<Item> = { items: Item[] };

export function apiCreationGetStickerTagList(): Promise<Items<StickerTag>> {
  return apiClient.get('/creation/getStickerTagList');
}

export function apiCreationSearchStickerLibrary({
  bodyParams,
}: {
  bodyParams: StickerLibraryQuery;
}): Promise<Items<StickerLibraryItem>> {
  return apiClient.post('/creation/searchStickerLibrary', bodyParams);
}

export function apiCreationGetStickersByMediaIds({
  bodyParams,
}: {
  bodyParams: { mediaIds: string[] };
}): Promise<Items<StickerLibraryItem>> {
  return apiClient.post('/creation/getStickersByMediaIds', bodyParams);
}

export function apiCreationUnderstandSticker({
  bodyParams,
}: {
  bodyParams: { source_url: string };
}): Promise<StickerAnalysis> {
  return apiClient.post('/creation/understandSticker', bodyParams);
}

export function apiCreationEnsureStickerTags({
  bodyParams,
}: {
  bodyParams: { names: string[] };
}): Promise<Items<StickerTag>> {
  return apiClient.post('/creation/ensureStickerTags', bodyParams);
}

/** A lost request can be sent again, because the server stores the same image only once. */
export function apiCreationImportSticker({
  bodyParams,
}: {
  bodyParams: StickerImportRequest;
}): Promise<ImportedSticker> {
  return apiClient.post('/creation/importSticker', bodyParams, {
    ifLost: 'sendAgain',
    operationKey: `sticker ${bodyParams.source_url}`,
  });
}
