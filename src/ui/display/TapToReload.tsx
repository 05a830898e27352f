import { StyleSheet } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EmptyState } from './EmptyState';

/** A failure message. A tap anywhere on it reloads the content. */
export function TapToReload({ onReload }: { onReload: () => unknown }) {
  return (
    <PressableExt onPress={() => void onReload()} style={styles.area}>
      <EmptyState icon="cloud-off-outline" text="加载失败，点此重试" />
    </PressableExt>
  );
}

const styles = StyleSheet.create({ area: { flexGrow: 1 } });
