import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';

type StickyHeaderProps = { header?: ReactNode; children: ReactNode };

/** The header keeps its place; the content scrolls away beneath it. */
export function StickyHeader({ header, children }: StickyHeaderProps) {
  return (
    <View style={styles.page}>
      {header}
      <ScrollViewExt
        showsVerticalScrollIndicator={false}
        style={styles.page}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 32 },
});
