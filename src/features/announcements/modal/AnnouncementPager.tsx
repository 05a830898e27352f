import { useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { AnnouncementMarkdownContent } from '@/features/media/markdown/AnnouncementMarkdownContent';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { FlatListExt } from '@/ui/list/FlatListExt';

type AnnouncementPagerProps = {
  items: AnnouncementRecord[];
  pageIndex: number;
  onPageChange: (index: number) => void;
  /** Becomes false when the modal starts to close, so that the videos stop. */
  isOpen: boolean;
  bodyMaxHeight: number;
};

export function AnnouncementPager({
  items,
  pageIndex,
  onPageChange,
  isOpen,
  bodyMaxHeight,
}: AnnouncementPagerProps) {
  // Starts with the expected width, so that the first frame already has the right height.
  const [pageWidth, setPageWidth] = useState(Math.min(400, useWindowDimensions().width - 48));
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (index >= 0 && index < items.length) onPageChange(index);
  };
  return (
    <FlatListExt
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      data={items}
      keyExtractor={(item) => item.announcement_id}
      getItemLayout={(_, index) => ({ index, length: pageWidth, offset: index * pageWidth })}
      renderItem={({ item, index }) => (
        <View style={[styles.page, { width: pageWidth }]}>
          <ScrollViewExt nestedScrollEnabled style={[styles.body, { maxHeight: bodyMaxHeight }]}>
            <AnnouncementMarkdownContent
              content={item.content}
              active={isOpen && index === pageIndex}
            />
          </ScrollViewExt>
        </View>
      )}
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.width > 0) setPageWidth(nativeEvent.layout.width);
      }}
      onScroll={followScroll}
      onMomentumScrollEnd={followScroll}
      style={styles.pager}
    />
  );
}

const styles = StyleSheet.create({
  pager: { flexGrow: 0 },
  page: { paddingTop: 20, paddingHorizontal: 20, paddingBottom: 8 },
  body: { flexGrow: 0 },
});
