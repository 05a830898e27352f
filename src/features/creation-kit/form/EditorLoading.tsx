import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { creationFormSharedStyles } from './creationFormSharedStyles';

export function EditorLoading() {
  const { top } = useSafeAreaInsets();
  return (
    <View style={creationFormSharedStyles.root}>
      <PageLoading loading backButtonTopInset={top} />
    </View>
  );
}
