import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { PageLoading } from './PageLoading';
import { ScreenHeader } from './ScreenHeader';

type PageOpeningProps = {
  title: string;
  loadingTip?: string;
  backgroundColor?: string;
};

/** Shows a page's background and header from the first frame, while its content loads. */
export function PageOpening({ title, loadingTip, backgroundColor }: PageOpeningProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: backgroundColor ?? colors.chatListBg }]}>
      <ScreenHeader title={title} backgroundColor={backgroundColor} />
      <PageLoading loading loadingTip={loadingTip} showBackButton={false} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
