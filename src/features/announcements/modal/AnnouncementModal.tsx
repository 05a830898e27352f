import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { DialogFrame } from '@/ui/overlays/DialogFrame';
import { markAnnouncementsAsRead } from '../readAnnouncements';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';
import { AnnouncementPager } from './AnnouncementPager';
import { renderDots } from './renderDots';
import { resolveBodyMaxHeight } from './resolveBodyMaxHeight';

type AnnouncementModalProps = { items: AnnouncementRecord[]; isOpen: boolean };

export function AnnouncementModal({ items, isOpen }: AnnouncementModalProps) {
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [pageIndex, setPageIndex] = useState(0);
  const [isBusy, setIsBusy] = useState(false);
  const guard = usePressGuard();

  const acknowledge = async () => {
    setIsBusy(true);
    try {
      await markAnnouncementsAsRead(items.map((item) => item.announcement_id));
    } catch (error) {
      console.error('[announcements] 标记已读失败:', error); // the next check shows them again
    }
    useAnnouncementModalStore.getState().hide();
  };

  return (
    <DialogFrame
      isOpen={isOpen}
      onDismiss={() => {}}
      dismissable={false}
      label="官方公告"
      style={styles.place}
    >
      <View style={styles.card}>
        <AnnouncementPager
          items={items}
          pageIndex={pageIndex}
          onPageChange={setPageIndex}
          isOpen={isOpen}
          bodyMaxHeight={resolveBodyMaxHeight(height, insets.top + insets.bottom)}
        />
        {renderDots({ items, pageIndex })}
        <View style={styles.footer}>
          <WeChatPrimaryButton
            title="我知道了"
            trackName="我知道了"
            loading={useIsLate(isBusy)}
            onPress={() => void guard(acknowledge)}
            style={styles.button}
          />
        </View>
      </View>
    </DialogFrame>
  );
}

const styles = StyleSheet.create({
  place: { paddingHorizontal: 24, pointerEvents: 'box-none' },
  card: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    overflow: 'hidden',
    borderRadius: 16,
    backgroundColor: '#FFFFFF',
  },
  footer: { paddingHorizontal: 20, paddingBottom: 20 },
  button: { marginTop: 0 },
});
