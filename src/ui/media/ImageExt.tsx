import { Image, type ImageProps } from 'expo-image';
import { memo } from 'react';
import { Image as NativeImage } from 'react-native';
import { type ImagePreset, resolveImageAddress } from './resolveImageAddress';

export type ImageExtProps = Omit<ImageProps, 'source' | 'transition' | 'alt'> & {
  /** A stored media path or a web address. */
  uri?: string | null;
  /** A bundled or local image, shown if `uri` is missing or invalid. */
  source?: number | { uri: string; width?: number; height?: number };
  preset?: ImagePreset;
  /** The duration of the fade-in in milliseconds. */
  transition?: number;
  /** Whether an image from `source` keeps its own aspect ratio. */
  autoAspectRatio?: boolean;
};

const FADE_IN_MS = { list: 0, gallery: 150 };

export const ImageExt = memo(function ImageExt({
  uri,
  source,
  preset = 'list',
  recyclingKey,
  cachePolicy = 'memory-disk',
  transition = FADE_IN_MS[preset],
  autoAspectRatio = false,
  // Marks the image as decorative. Otherwise, some screen readers in browsers read out its address.
  accessibilityLabel = '',
  style,
  ...rest
}: ImageExtProps) {
  const address = resolveImageAddress(uri, preset);
  const shownSource = address ? { uri: address } : source;
  if (!shownSource) return null;
  return (
    <Image
      {...rest}
      source={shownSource}
      recyclingKey={recyclingKey ?? (uri?.trim() || null)}
      cachePolicy={cachePolicy}
      transition={transition}
      accessibilityLabel={accessibilityLabel}
      style={
        autoAspectRatio && !address ? [style, { aspectRatio: aspectRatioOf(shownSource) }] : style
      }
    />
  );
});

function aspectRatioOf(source: NonNullable<ImageExtProps['source']>): number | undefined {
  // In a browser, a bundled image is an object with its size. On a phone, it is a number.
  const { width, height } =
    (typeof source === 'number' ? NativeImage.resolveAssetSource(source) : source) ?? {};
  return width && height ? width / height : undefined;
}
