import { parseAnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { AnnouncementImage } from './AnnouncementImage';
import { AnnouncementVideo } from './AnnouncementVideo';
import type { MarkdownRules } from './MarkdownBlocks';

const VIDEO_ALT = '视频';

/**
 * Takes the size of each image from its title. Images with the alt text "视频" are shown as videos.
 */
export function makeAnnouncementMarkdownRules(active: boolean): MarkdownRules {
  return {
    image: ({ url, alt, title }) => {
      // The "gallery" preset requests the original file, so it also works for videos.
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
