import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useBottomPadding } from '@/ui/navigation/systemButtons';

type StickyHeaderProps = { header?: ReactNode; footer?: ReactNode; children: ReactNode };

/**
 * Keeps the header and footer in place while the content between them scrolls. If the content is
 * short, the footer is right below it.
 */
export function StickyHeader({ header, footer, children }: StickyHeaderProps) {
  const paddingBottom = useBottomPadding(8, { isAboveSystemButtons: true });
  return (
    <View style={styles.page}>
      {header}
      <ScrollViewExt
        showsVerticalScrollIndicator={false}
        style={footer ? styles.content : styles.page}
        contentContainerStyle={!footer && styles.end}
      >
        {children}
      </ScrollViewExt>
      {footer && <View style={{ paddingBottom }}>{footer}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 0 },
  end: { paddingBottom: 32 },
});
