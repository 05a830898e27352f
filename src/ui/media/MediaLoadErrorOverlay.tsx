import { StyleSheet, Text } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';

export const MEDIA_LOAD_ERROR_COMPACT_MAX_EDGE = 28;
export const MEDIA_LOAD_ERROR_COMPACT_GLYPH = '!';

type MediaLoadErrorOverlayProps = {
  message: string;
  onRetry?: () => void;
  onLongPress?: () => void;
  borderRadius?: number;
  /** The image's side length. A small image only has space for an exclamation mark. */
  mediaSize?: number;
};

export function MediaLoadErrorOverlay({
  message,
  onRetry,
  onLongPress,
  borderRadius = 4,
  mediaSize,
}: MediaLoadErrorOverlayProps) {
  const isCompact = mediaSize !== undefined && mediaSize < MEDIA_LOAD_ERROR_COMPACT_MAX_EDGE;
  return (
    <PressableExt
      // The image that contains this control may be a button itself.
      accessibilityRole="none"
      onPress={onRetry}
      onLongPress={onLongPress}
      disabled={!onRetry}
      accessibilityLabel={message}
      style={[styles.overlay, !isCompact && styles.inset, { borderRadius }]}
    >
      {isCompact ? (
        <CompactMark mediaSize={mediaSize} />
      ) : (
        <>
          <Text
            style={styles.message}
            numberOfLines={2}
            textBreakStrategy="balanced"
            adjustsFontSizeToFit
            minimumFontScale={0.55}
          >
            {message}
          </Text>
          {onRetry && (
            <Text
              style={styles.retry}
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.55}
            >
              点击重试
            </Text>
          )}
        </>
      )}
    </PressableExt>
  );
}

function CompactMark({ mediaSize }: { mediaSize: number }) {
  const size = Math.max(10, Math.round(mediaSize * 0.62));
  return (
    <Text style={[styles.mark, { fontSize: size, lineHeight: size }]} numberOfLines={1}>
      {MEDIA_LOAD_ERROR_COMPACT_GLYPH}
    </Text>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  inset: { paddingHorizontal: 4, paddingVertical: 2 },
  message: { fontSize: 11, lineHeight: 14, textAlign: 'center', color: '#FFFFFF' },
  retry: {
    marginTop: 4,
    fontSize: 11,
    lineHeight: 14,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: '#FFFFFF',
    opacity: 0.95,
  },
  mark: { fontWeight: 'bold', color: '#FFFFFF' },
});
