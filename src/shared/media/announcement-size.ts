export type AnnouncementMediaDisplaySize = {
  width?: number;
  height?: number;
  autoPlay?: boolean;
};

const MAX_SIZE = 4096;
const SIZE_TOKEN = /(?:^|\s)(width|height)\s*=\s*(\d+(?:\.\d+)?)(?=\s|$)/g;
const AUTO_PLAY_TOKEN = /(?:^|\s)autoplay\s*=\s*(true|false)(?=\s|$)/i;

/** Parses the display hints in the title of an embedded image or video. */
export function parseAnnouncementMediaDisplaySize(text: unknown): AnnouncementMediaDisplaySize {
  const hints: AnnouncementMediaDisplaySize = {};
  if (typeof text !== 'string') return hints;

  for (const [, key, digits] of text.matchAll(SIZE_TOKEN)) {
    const size = Math.min(MAX_SIZE, Math.round(Number(digits)));
    if (size > 0) hints[key === 'width' ? 'width' : 'height'] = size;
  }
  const autoPlayText = AUTO_PLAY_TOKEN.exec(text)?.[1];
  if (autoPlayText) hints.autoPlay = autoPlayText.toLowerCase() === 'true';
  return hints;
}
