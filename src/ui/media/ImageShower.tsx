import { Image, type ImageProps } from 'expo-image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from './ImageExt';
import { MediaLoadErrorOverlay } from './MediaLoadErrorOverlay';
import { MediaLoadLoading } from './MediaLoadLoading';
import { resolveImageAddress } from './resolveImageAddress';
import { useRemoteMediaRetry } from './useRemoteMediaRetry';

type ImageShowerProps = {
  uri?: string | null;
  imageStyle?: ImageProps['style'];
  loadingWrapperStyle?: StyleProp<ViewStyle>;
  contentFit?: ImageProps['contentFit'];
  /** The corner radius of the loading and error overlays. */
  borderRadius?: number;
  /** The image's side length. A small image has no space for an error message. */
  mediaSize?: number;
  emptyMessage?: string;
  errorMessage?: string;
  disableRetry?: boolean;
  childrenWhenReady?: ReactNode;
  pressableStyle?: StyleProp<ViewStyle>;
  /** The style of a box around the content, used only with `onPress` or `onLongPress`. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Where the image is shown, for error reports. Without it, failures aren't reported. */
  mediaScene?: string;
  /** The name for screen readers, used only with `onPress` or `onLongPress`. */
  accessibilityLabel?: string;
  hitSlop?: number;
  /** Whether `onPress` also works while the image is loading or has failed. */
  alwaysPressable?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
};

export function ImageShower({
  uri,
  imageStyle,
  loadingWrapperStyle,
  contentFit = 'cover',
  borderRadius = 4,
  mediaSize,
  emptyMessage = '地址无效',
  errorMessage = '加载失败',
  disableRetry = false,
  childrenWhenReady,
  pressableStyle,
  containerStyle,
  mediaScene,
  accessibilityLabel,
  hitSlop,
  alwaysPressable = false,
  onPress,
  onLongPress,
}: ImageShowerProps) {
  const address = resolveImageAddress(uri) ? uri?.trim() : undefined;
  const { isLoading, hasError, reloadKey, ...handlers } = useRemoteMediaRetry(address, {
    mediaScene,
  });
  const isReady = Boolean(address) && !isLoading && !hasError;

  const content = (
    <>
      {address ? (
        <ImageExt
          key={reloadKey}
          uri={address}
          style={imageStyle}
          contentFit={contentFit}
          onLoad={handlers.handleLoad}
          onLoadEnd={handlers.handleLoadEnd}
          onError={({ error }) => handlers.handleError(error)}
        />
      ) : (
        // An empty image, so that the layout is the same without an address.
        <Image style={imageStyle} />
      )}
      {address && isLoading && (
        <MediaLoadLoading
          style={loadingWrapperStyle ?? [StyleSheet.absoluteFill, { borderRadius }]}
        />
      )}
      {isReady && childrenWhenReady}
      {(!address || hasError) && (
        <MediaLoadErrorOverlay
          message={address ? errorMessage : emptyMessage}
          onRetry={address && !disableRetry ? handlers.handleRetry : undefined}
          onLongPress={onLongPress}
          borderRadius={borderRadius}
          mediaSize={mediaSize}
        />
      )}
    </>
  );

  if (!onPress && !onLongPress) return content;
  return (
    <PressableExt
      accessibilityRole={onPress && accessibilityLabel ? 'button' : 'none'}
      accessibilityLabel={accessibilityLabel}
      hitSlop={hitSlop}
      style={pressableStyle}
      onPress={isReady || alwaysPressable ? onPress : undefined}
      onLongPress={onLongPress}
    >
      {containerStyle ? <View style={containerStyle}>{content}</View> : content}
    </PressableExt>
  );
}
