/** The character limits of stickers count code points. */
export const STICKER_DESCRIPTION_MAX_CHARS = 40;
export const STICKER_TAG_MIN_COUNT = 1;
export const STICKER_TAG_MAX_COUNT = 4;
export const STICKER_TAG_MAX_CHARS = 4;
export const STICKER_TAG_NAMES_SEPARATOR = ',';
/** The form that the reading of a sticker picture fills in. */
export const STICKER_UNDERSTAND_JSON_SCHEMA = `{
  "description": "string",
  "tags": ["string"]
}`;

/** Ids may come as numbers; drafts and comparisons take them as text. */
type WireId = string | number;

export type StickerLibraryItem = {
  media_id: WireId;
  /** What the picture conveys. */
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

/** What the server makes out in a picture. */
export type UnderstoodSticker = {
  extracted?: { description?: string | null; tags?: string[] | null } | null;
  /** The user's library holds this picture already. */
  alreadyOwned?: boolean;
};

export type StickerImportRequest = Required<Omit<StickerLibraryItem, 'media_id'>>;

export type ImportedSticker = Omit<StickerLibraryItem, 'source_url'> & {
  updatedExisting?: boolean;
};
