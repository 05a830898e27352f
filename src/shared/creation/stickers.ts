/**
 * The `…_MAX_CHARS` limits count code points. Input fields count UTF-16 units, so they may stop
 * earlier.
 */
export const STICKER_DESCRIPTION_MAX_CHARS = 40;
export const STICKER_TAG_MIN_COUNT = 1;
export const STICKER_TAG_MAX_COUNT = 4;
export const STICKER_TAG_MAX_CHARS = 4;
export const STICKER_TAG_NAMES_SEPARATOR = ',';
/** The response format for a model that describes a sticker. */
export const STICKER_UNDERSTAND_JSON_SCHEMA = `{
  "description": "string",
  "tags": ["string"]
}`;

/** The server may send ids as numbers. The app compares and stores them as strings. */
type WireId = string | number;

export type StickerLibraryItem = {
  media_id: WireId;
  /** The meaning of the sticker in words. */
  description: string;
  source_url: string;
  tag_names?: string[];
};

export type StickerTag = { tag_id: WireId; name: string };

export type StickerLibraryQuery = {
  page: number;
  limit: number;
  keywords?: string;
  tagId?: string;
};

/** The server's suggestions for the description and tags of an image. */
export type StickerAnalysis = {
  extracted?: { description?: string | null; tags?: string[] | null } | null;
  /** True if the user's library already contains this image. */
  alreadyOwned?: boolean;
};

export type StickerImportRequest = Required<Omit<StickerLibraryItem, 'media_id'>>;

export type ImportedSticker = Omit<StickerLibraryItem, 'source_url'> & {
  updatedExisting?: boolean;
};
