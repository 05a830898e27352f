import { StyleSheet } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import type { DevToolsInfoItem } from '../info/infoItems';
import { RowGroup, ValueRow } from './RowGroup';

export function InfoList({ items }: { items: readonly DevToolsInfoItem[] }) {
  return (
    <ScrollViewExt style={styles.list}>
      <RowGroup>
        {items.map(({ label, value }) => (
          <ValueRow key={label} label={label} value={value} />
        ))}
      </RowGroup>
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
