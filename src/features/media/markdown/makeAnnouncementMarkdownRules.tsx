import { parseAnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { AnnouncementImage } from './AnnouncementImage';
import { AnnouncementVideo } from './AnnouncementVideo';
import type { MarkdownRules } from './MarkdownBlocks';

const VIDEO_ALT = '视频';

/** Pictures take the size that their title asks for; those called "视频" are videos. */
export function makeAnnouncementMarkdownRules(active: boolean): MarkdownRules {
  return {
    image: ({ url, alt, title }) => {
      // "gallery" leaves the address of a video as it is.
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
