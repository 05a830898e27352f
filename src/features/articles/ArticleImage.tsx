import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { MediaFrame } from '@/features/media/markdown/MediaFrame';
import { type MediaSize, readAspectRatio } from '@/features/media/markdown/resolveMediaLayout';
import { ParagraphText } from '@/features/media/markdown/textElements';
import { ImageExt } from '@/ui/media/ImageExt';
import { ARTICLE_PADDING } from './articleLook';
import type { ArticleImageSize } from './parseArticle';

/** Used while the real aspect ratio is unknown. */
const EXPECTED_ASPECT_RATIO = 16 / 9;

type ArticleImageProps = { uri: string; alt?: string; size?: ArticleImageSize };

/**
 * Shows an image in the size set in the article, or else in its own size. Images that are wider
 * than the text are scaled down.
 */
export function ArticleImage({ uri, alt, size = {} }: ArticleImageProps) {
  const pageWidth = useWindowDimensions().width - 2 * ARTICLE_PADDING;
  const [loadedSize, setLoadedSize] = useState<MediaSize | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) return alt ? <ParagraphText>{alt}</ParagraphText> : null;
  const { widthPercent, height } = size;
  const width = widthPercent === undefined ? size.width : (pageWidth * widthPercent) / 100;
  const isSized = width !== undefined || height !== undefined;
  const aspectRatio = readAspectRatio(loadedSize ?? size) ?? EXPECTED_ASPECT_RATIO;
  return (
    <MediaFrame
      aspectRatio={aspectRatio}
      displaySize={isSized ? { width, height } : { width: loadedSize?.width }}
      style={!loadedSize && styles.waiting}
    >
      <ImageExt
        uri={uri}
        preset="gallery"
        contentFit="contain"
        accessibilityLabel={alt}
        onError={() => setHasFailed(true)}
        onLoad={({ source }) => setLoadedSize({ width: source.width, height: source.height })}
        style={StyleSheet.absoluteFill}
      />
    </MediaFrame>
  );
}

const styles = StyleSheet.create({ waiting: { backgroundColor: '#F4F4F4' } });
