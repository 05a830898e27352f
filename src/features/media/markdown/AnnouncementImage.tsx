import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { ImageExt } from '@/ui/media/ImageExt';
import { MediaFrame } from './MediaFrame';
import { DEFAULT_MEDIA_ASPECT_RATIO, readAspectRatio } from './resolveMediaLayout';

type AnnouncementImageProps = {
  /** An absolute URL. */
  uri: string;
  alt?: string;
  displaySize: AnnouncementMediaDisplaySize;
};

export function AnnouncementImage({ uri, alt, displaySize }: AnnouncementImageProps) {
  const [aspectRatio, setAspectRatio] = useState(DEFAULT_MEDIA_ASPECT_RATIO);
  return (
    <MediaFrame aspectRatio={aspectRatio} displaySize={displaySize} style={styles.ground}>
      <ImageExt
        uri={uri}
        preset="gallery"
        contentFit="contain"
        accessibilityLabel={alt}
        onLoad={({ source }) => setAspectRatio((known) => readAspectRatio(source) ?? known)}
        style={StyleSheet.absoluteFill}
      />
    </MediaFrame>
  );
}

const styles = StyleSheet.create({ ground: { backgroundColor: '#F4F4F4' } });
