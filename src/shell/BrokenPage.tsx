import { usePathname } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { env } from '@/platform/env/env';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { FailurePage } from './FailurePage';
import { goHome } from './goHome';
import { MissingScriptPage } from './MissingScriptPage';

type BrokenPageProps = {
  error: Error;
  componentStack?: string | null;
  onRetry: () => void;
};

/** Replaces a page, or the whole app, that failed to render. */
export function BrokenPage({ error, componentStack, onRetry }: BrokenPageProps) {
  const path = usePathname();
  if (isWebChunkLoadError(error)) return <MissingScriptPage />;
  const leave = () => {
    onRetry(); // otherwise a tab would still show this error when the user returns
    goHome(path); // in the same event, so that the broken page doesn't render again first
  };
  return (
    <FailurePage
      title="糟糕！出错了"
      message="抱歉给您带来不便，请重试或联系工作人员。"
      actions={[
        { label: '重试', onPress: onRetry },
        { label: '返回首页', onPress: leave },
      ]}
    >
      <ScrollViewExt style={styles.details} contentContainerStyle={styles.detailsContent}>
        <Text style={styles.detailsTitle}>错误详情：</Text>
        <Text style={styles.detailsText}>{error.message || String(error)}</Text>
        {env.IS_DEBUG && <Text style={styles.detailsText}>{componentStack}</Text>}
      </ScrollViewExt>
    </FailurePage>
  );
}

const styles = StyleSheet.create({
  details: {
    flexGrow: 0,
    alignSelf: 'stretch',
    maxHeight: 200,
    borderRadius: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  detailsContent: { gap: 6, padding: 12 },
  detailsTitle: { fontSize: 13, fontWeight: '600', color: '#e2e8f0' },
  detailsText: { fontSize: 13, lineHeight: 19, color: '#94a3b8' },
});
