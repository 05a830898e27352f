import { parseAnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { AnnouncementImage } from './AnnouncementImage';
import { AnnouncementVideo } from './AnnouncementVideo';
import type { MarkdownRules } from './MarkdownBlocks';

const VIDEO_ALT = '视频';

/** Images have the size that their title requests. Those with the alt text "视频" are videos. */
export function makeAnnouncementMarkdownRules(active: boolean): MarkdownRules {
  return {
    image: ({ url, alt, title }) => {
      // "gallery" requests the original file, which also works for videos.
      const uri = resolveImageAddress(url, 'gallery');
      if (!uri) return null;
      const displaySize = parseAnnouncementMediaDisplaySize(title);
      return alt === VIDEO_ALT ? (
        <AnnouncementVideo uri={uri} active={active} displaySize={displaySize} />
      ) : (
        <AnnouncementImage uri={uri} alt={alt ?? undefined} displaySize={displaySize} />
      );
    },
  };
}
