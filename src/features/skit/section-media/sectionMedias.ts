import {
  ChatMessageType,
  type SkitSectionMedia,
  type SkitSectionMediaKind,
  SkitSectionMediaStatus,
  toSectionMediaType,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

type Medias = readonly SkitSectionMedia[];

/** Without a prompt, the server uses the section's text. */
export type SectionMediaInput = { prompt?: string; refer_image_urls?: string[] };

export function listSectionMediasFromMessage({ content }: Pick<ChatMessage, 'content'>): Medias {
  if (content.type !== ChatMessageType.UserOrAgentMessage) {
    throw new Error('非小节消息，无法读写 section_medias');
  }
  return content.section_medias ?? [];
}

/** Never finds items from older versions, which have no id. */
export function findSectionMedia(medias: Medias, mediaId: string): SkitSectionMedia | undefined {
  return medias.find(({ media_id }) => media_id === mediaId);
}

export function hasPendingSectionMedia(medias: Medias, kind: SkitSectionMediaKind): boolean {
  const wantedType = toSectionMediaType(kind);
  return medias.some(
    ({ type, status }) => type === wantedType && status === SkitSectionMediaStatus.Pending,
  );
}

/** Adds a pending item, or resets a failed one to pending, before the server responds. */
export function upsertOptimisticSectionMediaPending(
  medias: Medias,
  {
    media_id,
    kind,
    prompt,
    refer_image_urls,
  }: SectionMediaInput & { media_id: string; kind: SkitSectionMediaKind },
): SkitSectionMedia[] {
  const existing = findSectionMedia(medias, media_id);
  if (existing && existing.status !== SkitSectionMediaStatus.Failed) {
    throw new Error('仅失败项可原地重试');
  }
  return upsertSectionMedia(medias, {
    media_id,
    type: existing?.type ?? toSectionMediaType(kind),
    status: SkitSectionMediaStatus.Pending,
    value: '',
    created_at_ms: existing?.created_at_ms ?? Date.now(),
    prompt: prompt ?? existing?.prompt ?? '',
    refer_image_urls: refer_image_urls ?? existing?.refer_image_urls ?? [],
  });
}

/** Applies only one item of the server's response, because its other items may be outdated. */
export function applyFocusedServerSectionMedia(
  medias: Medias,
  serverMedias: Medias,
  mediaId: string,
): SkitSectionMedia[] {
  const item = findSectionMedia(serverMedias, mediaId);
  if (!item) throw new Error('服务端未返回对应媒体项');
  return upsertSectionMedia(medias, item);
}

/** Replaces the item with the same id. If there is none, inserts the item at the given index. */
export function upsertSectionMedia(
  medias: Medias,
  item: SkitSectionMedia,
  place = medias.length,
): SkitSectionMedia[] {
  const isKnown = medias.some(({ media_id }) => media_id === item.media_id);
  return isKnown
    ? medias.map((media) => (media.media_id === item.media_id ? item : media))
    : [...medias.slice(0, place), item, ...medias.slice(place)];
}

export function omitSectionMediaById(medias: Medias, mediaId: string): SkitSectionMedia[] {
  return medias.filter(({ media_id }) => media_id !== mediaId);
}
