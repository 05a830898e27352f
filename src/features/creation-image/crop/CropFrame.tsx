import { StyleSheet, View } from 'react-native';
import { Defs, Mask, Rect, Svg } from 'react-native-svg';
import type { ImageSize } from '@/platform/device/imageTypes';
import type { Frame } from './cropGeometry';

type CropFrameProps = Frame & {
  stage: ImageSize;
  maskId: string;
  cornerRadius: number;
  showGrid: boolean;
  showCornerHandles: boolean;
};

const HANDLE_SIZE = 18;
const THIRDS = ['33.33%', '66.66%'] as const;
const CORNERS = [
  { key: 'top-left', left: 0, top: 0 },
  { key: 'top-right', left: 1, top: 0 },
  { key: 'bottom-left', left: 0, top: 1 },
  { key: 'bottom-right', left: 1, top: 1 },
];

/** Dims the stage around the frame. Ignores touches. */
export function CropFrame({
  stage,
  frameWidth,
  frameHeight,
  maskId,
  cornerRadius,
  showGrid,
  showCornerHandles,
}: CropFrameProps) {
  const left = (stage.width - frameWidth) / 2;
  const top = (stage.height - frameHeight) / 2;
  return (
    <View style={styles.layer}>
      <Svg width={stage.width} height={stage.height}>
        <Defs>
          <Mask id={maskId}>
            <Rect width={stage.width} height={stage.height} fill="white" />
            <Rect
              x={left}
              y={top}
              width={frameWidth}
              height={frameHeight}
              rx={cornerRadius}
              fill="black"
            />
          </Mask>
        </Defs>
        <Rect
          width={stage.width}
          height={stage.height}
          fill="rgba(0,0,0,0.55)"
          mask={`url(#${maskId})`}
        />
      </Svg>
      <View
        style={[
          styles.frame,
          { left, top, width: frameWidth, height: frameHeight, borderRadius: cornerRadius },
        ]}
      >
        {showGrid &&
          THIRDS.map((third) => <View key={`row-${third}`} style={[styles.row, { top: third }]} />)}
        {showGrid &&
          THIRDS.map((third) => (
            <View key={`column-${third}`} style={[styles.column, { left: third }]} />
          ))}
      </View>
      {showCornerHandles &&
        CORNERS.map((corner) => (
          <View
            key={corner.key}
            style={[
              styles.handle,
              {
                left: left + corner.left * frameWidth - HANDLE_SIZE / 2,
                top: top + corner.top * frameHeight - HANDLE_SIZE / 2,
              },
            ]}
          />
        ))}
    </View>
  );
}

const GRID_COLOR = 'rgba(255,255,255,0.35)';

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  frame: { position: 'absolute', borderWidth: 2, borderColor: 'rgba(255,255,255,0.92)' },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: StyleSheet.hairlineWidth,
    backgroundColor: GRID_COLOR,
  },
  column: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: StyleSheet.hairlineWidth,
    backgroundColor: GRID_COLOR,
  },
  handle: {
    position: 'absolute',
    width: HANDLE_SIZE,
    height: HANDLE_SIZE,
    borderRadius: HANDLE_SIZE / 2,
    borderWidth: 2,
    borderColor: 'rgba(0,0,0,0.25)',
    backgroundColor: '#FFFFFF',
  },
});
