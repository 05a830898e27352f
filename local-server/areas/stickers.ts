import { Hono } from 'hono';
import type {
  ImportedSticker,
  StickerAnalysis,
  StickerImportRequest,
  StickerLibraryItem,
  StickerLibraryQuery,
  StickerTag,
} from '@/shared/creation/stickers';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import type { LibrarySticker } from '../world/stickerLibrary';

const ANALYSIS_MS = 1500;
const MAX_PAGE_SIZE = 100;

export function stickersRoutes(world: World) {
  const { agenda, stickerLibrary } = world;
  return new Hono()
    .get('/creation/getStickerTagList', (c) =>
      reply(c, { items: stickerLibrary.tagsOf(requireUser(c, world)) satisfies StickerTag[] }),
    )
    .post('/creation/searchStickerLibrary', async (c) => {
      const owner = requireUser(c, world);
      const { page, limit, ...filter } = await c.req.json<StickerLibraryQuery>();
      const size = Math.min(Math.max(Number(limit) || 1, 1), MAX_PAGE_SIZE);
      const start = (Math.max(Number(page) || 1, 1) - 1) * size;
      const found = stickerLibrary.search(owner, filter);
      return reply(c, { items: found.slice(start, start + size).map(describe) });
    })
    .post('/creation/getStickersByMediaIds', async (c) => {
      const owner = requireUser(c, world);
      const { mediaIds = [] } = await c.req.json<{ mediaIds?: unknown[] }>();
      return reply(c, { items: stickerLibrary.findOwn(owner, mediaIds.map(String)).map(describe) });
    })
    .post('/creation/understandSticker', async (c) => {
      const owner = requireUser(c, world);
      const { source_url } = await c.req.json<StickerImportRequest>();
      await agenda.delay(ANALYSIS_MS);
      const analysis = await stickerLibrary.understand(owner, source_url);
      return reply(c, analysis satisfies StickerAnalysis);
    })
    .post('/creation/ensureStickerTags', async (c) => {
      const owner = requireUser(c, world);
      const { names = [] } = await c.req.json<{ names?: string[] }>();
      return reply(c, { items: stickerLibrary.addTags(owner, names) });
    })
    .post('/creation/importSticker', async (c) => {
      const owner = requireUser(c, world);
      const sticker = await stickerLibrary.import(owner, await c.req.json<StickerImportRequest>());
      return reply(c, sticker satisfies ImportedSticker);
    });
}

function describe({ digest: _, ...sticker }: LibrarySticker): StickerLibraryItem {
  return sticker;
}
