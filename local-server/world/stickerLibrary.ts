import { createHash } from 'node:crypto';
import {
  STICKER_DESCRIPTION_MAX_CHARS,
  STICKER_TAG_MAX_CHARS,
  STICKER_TAG_MAX_COUNT,
  STICKER_TAG_MIN_COUNT,
  type StickerTag,
} from '@/shared/creation/stickers';
import { trimText, trimTextList } from '@/shared/util/text';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { locateSticker, STICKERS } from './replies/stickers';
import { guessFeeling, OFFICIAL_FEELINGS } from './stickerFeelings';
import type { Uploads } from './uploads';
import type { ServerUser } from './users';

export type LibrarySticker = {
  media_id: string;
  description: string;
  source_url: string;
  tag_names: string[];
  /**
   * The image's hash, which identifies the image, since each upload gets a new address. Absent for
   * official stickers.
   */
  digest?: string;
};

type Library = { stickers: LibrarySticker[]; tagNames: string[] };

const FIRST_OWN_ID = 1001;

/** The stickers that each user's characters may send. A library starts with the official set. */
export class StickerLibrary {
  private readonly libraries = new Map<string, Library>();
  private readonly nextId = countFrom(FIRST_OWN_ID);
  /** The id of each tag name, shared by all users. */
  private readonly tagIds = new Map<string, string>();
  private readonly nextTagId = countFrom(1);

  constructor(private readonly uploads: Uploads) {}

  search(
    owner: ServerUser,
    { keywords, tagId }: { keywords?: string; tagId?: string },
  ): LibrarySticker[] {
    const query = trimText(keywords);
    return this.of(owner)
      .stickers.filter(({ description }) => description.includes(query))
      .filter(({ tag_names }) => !tagId || tag_names.some((name) => this.idOf(name) === tagId))
      .toReversed();
  }

  findAll(ids: readonly string[]): LibrarySticker[] {
    const userStickers = [...this.libraries.values()].flatMap(({ stickers }) => stickers);
    const all = [...userStickers, ...makeOfficialSet()];
    return ids.flatMap((id) => all.find(({ media_id }) => media_id === id) ?? []);
  }

  findOwn(owner: ServerUser, ids: readonly string[]): LibrarySticker[] {
    return this.of(owner).stickers.filter(({ media_id }) => ids.includes(media_id));
  }

  tagsOf(owner: ServerUser): StickerTag[] {
    return this.of(owner).tagNames.map((name) => ({ tag_id: this.idOf(name), name }));
  }

  addTags(owner: ServerUser, names: readonly string[]): StickerTag[] {
    const newNames = trimTextList([...names]);
    if (newNames.some((name) => [...name].length > STICKER_TAG_MAX_CHARS)) {
      throw new Refusal(`情绪标签不能超过 ${STICKER_TAG_MAX_CHARS} 个字`);
    }
    const library = this.of(owner);
    library.tagNames = [...new Set([...library.tagNames, ...newNames])];
    return newNames.map((name) => ({ tag_id: this.idOf(name), name }));
  }

  async understand(owner: ServerUser, address: string) {
    const { file, digest } = await this.read(address);
    const existing = this.findPicture(owner, digest);
    const { description, tags } = existing
      ? { description: existing.description, tags: existing.tag_names }
      : guessFeeling(file.name, digest);
    return { extracted: { description, tags }, alreadyOwned: existing !== undefined };
  }

  /** Adds a sticker. If the library already has the image, updates the description and tags. */
  async import(
    owner: ServerUser,
    request: { source_url: string; description: string; tag_names: string[] },
  ) {
    const { digest } = await this.read(request.source_url);
    const description = trimText(request.description);
    const length = [...description].length;
    if (length === 0 || length > STICKER_DESCRIPTION_MAX_CHARS) {
      throw new Refusal(`画面描述需要 1～${STICKER_DESCRIPTION_MAX_CHARS} 个字`);
    }
    const tag_names = this.addTags(owner, request.tag_names).map(({ name }) => name);
    if (tag_names.length < STICKER_TAG_MIN_COUNT || tag_names.length > STICKER_TAG_MAX_COUNT) {
      throw new Refusal(`情绪标签需要 ${STICKER_TAG_MIN_COUNT}～${STICKER_TAG_MAX_COUNT} 个`);
    }
    const existing = this.findPicture(owner, digest);
    const sticker = existing ?? {
      media_id: String(this.nextId()),
      source_url: request.source_url,
      description,
      tag_names,
      digest,
    };
    if (existing) Object.assign(existing, { description, tag_names });
    else this.of(owner).stickers.push(sticker);
    const { media_id } = sticker;
    return { media_id, description, tag_names, updatedExisting: existing !== undefined };
  }

  private async read(address: string) {
    const file = this.uploads.find(address);
    if (!file) throw new Refusal('图片已经失效，请重新上传');
    const bytes = Buffer.from(await file.arrayBuffer());
    return { file, digest: createHash('sha256').update(bytes).digest('hex') };
  }

  private findPicture(owner: ServerUser, digest: string): LibrarySticker | undefined {
    return this.of(owner).stickers.find((sticker) => sticker.digest === digest);
  }

  private of({ user_id }: ServerUser): Library {
    const existing = this.libraries.get(user_id);
    if (existing) return existing;
    const stickers = makeOfficialSet();
    const tagNames = [...new Set(stickers.flatMap(({ tag_names }) => tag_names))];
    const library = { stickers, tagNames };
    this.libraries.set(user_id, library);
    return library;
  }

  private idOf(tagName: string): string {
    const id = this.tagIds.get(tagName) ?? String(this.nextTagId());
    this.tagIds.set(tagName, id);
    return id;
  }
}

function makeOfficialSet(): LibrarySticker[] {
  return STICKERS.map((name) => {
    const { description, tags } = OFFICIAL_FEELINGS[name];
    return { ...locateSticker(name), description, tag_names: [...tags] };
  });
}
