import { memo, useEffect, useRef, useState } from 'react';
import { type FlatList, StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { ImagePager } from '@/ui/overlays/gallery/ImagePager';
import { useTheme } from '@/ui/theme/useTheme';
import {
  MEDIA_PREVIEW_THUMB_GAP,
  MEDIA_PREVIEW_THUMB_PADDING_X,
  MEDIA_PREVIEW_THUMB_SIZE,
} from '../constants';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { MediaPickerFooterBar } from './MediaPickerFooterBar';
import { MediaPickerHeaderRow } from './MediaPickerHeaderRow';
import { MediaPickerSendButton } from './MediaPickerSendButton';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerPreviewPaneProps = {
  initialIndex: number;
  width: number;
  onBack: () => void;
  /** Sends only this item, regardless of the selection. */
  onSend: (id: string) => void;
};

const THUMB_STEP = MEDIA_PREVIEW_THUMB_SIZE + MEDIA_PREVIEW_THUMB_GAP;

export function MediaPickerPreviewPane({
  initialIndex,
  width,
  onBack,
  onSend,
}: MediaPickerPreviewPaneProps) {
  const { colors } = useTheme();
  const assets = useMediaPickerStore((state) => state.assets);
  const [shown, setShown] = useState({ index: initialIndex, jumps: 0 });
  const { index, jumps } = shown;
  const asset = assets[index];

  const thumbs = useRef<FlatList>(null);
  const centredThumbOffset =
    MEDIA_PREVIEW_THUMB_PADDING_X + index * THUMB_STEP + (MEDIA_PREVIEW_THUMB_SIZE - width) / 2;
  useEffect(() => {
    thumbs.current?.scrollToOffset({ offset: Math.max(0, centredThumbOffset), animated: true });
  }, [centredThumbOffset]);

  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]}>
      <MediaPickerHeaderRow
        icon="chevron-left"
        label="返回"
        trackName="返回图片预览"
        onClose={onBack}
        center={
          <Text style={[styles.counter, { color: colors.onSurface }]}>
            {index + 1} / {assets.length}
          </Text>
        }
      />
      <ImagePager
        key={jumps} // remounts after a tap on a thumbnail, because the pager only turns by swiping
        pages={assets.map(({ id, uri }) => ({ key: id, url: uri }))}
        shownIndex={index}
        onPageChange={(page) => setShown({ index: page, jumps })}
        onClose={onBack}
      />
      <FlatListExt
        ref={thumbs}
        horizontal
        showsHorizontalScrollIndicator={false}
        data={assets}
        keyExtractor={({ id }) => id}
        getItemLayout={(_, position) => ({
          length: THUMB_STEP,
          offset: MEDIA_PREVIEW_THUMB_PADDING_X + position * THUMB_STEP,
          index: position,
        })}
        renderItem={({ item, index: position }) => (
          <PreviewThumb
            uri={item.uri}
            index={position}
            isShown={position === index}
            onPress={() => setShown((last) => ({ index: position, jumps: last.jumps + 1 }))}
          />
        )}
        style={styles.thumbs}
        contentContainerStyle={{
          paddingVertical: 12,
          paddingHorizontal: MEDIA_PREVIEW_THUMB_PADDING_X,
        }}
      />
      <MediaPickerFooterBar>
        <MediaPickerSendButton
          label="发送"
          trackName="发送当前图片"
          disabled={!asset}
          onPress={() => asset && onSend(asset.id)}
        />
      </MediaPickerFooterBar>
    </View>
  );
}

type PreviewThumbProps = { uri: string; index: number; isShown: boolean; onPress: () => void };

const PreviewThumb = memo(
  function PreviewThumb({ uri, index, isShown, onPress }: PreviewThumbProps) {
    const { colors } = useTheme();
    return (
      <TrackReport name="切换图片预览" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={`查看第 ${index + 1} 项`}
          accessibilityState={{ selected: isShown }}
          onPress={onPress}
          style={[
            styles.thumb,
            {
              width: MEDIA_PREVIEW_THUMB_SIZE,
              height: MEDIA_PREVIEW_THUMB_SIZE,
              marginRight: MEDIA_PREVIEW_THUMB_GAP,
              borderColor: isShown ? colors.primary : 'transparent',
            },
          ]}
        >
          <ImageExt source={{ uri }} cachePolicy="memory" style={styles.fill} />
        </PressableExt>
      </TrackReport>
    );
  },
  (before, after) => before.uri === after.uri && before.isShown === after.isShown,
);
