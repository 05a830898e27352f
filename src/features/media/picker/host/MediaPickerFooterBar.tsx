import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

const PROGRESS_TEXTS = { files: '媒体上传中…', links: '媒体链接导入中…' };

/** Contains the send button and shows the progress of an upload. */
export function MediaPickerFooterBar({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  const uploading = useMediaPickerStore((state) => state.uploading);
  return (
    <View style={[styles.footer, { borderColor: colors.divider }]}>
      {uploading && (
        <Text
          accessibilityLiveRegion="polite"
          style={[styles.progress, { color: colors.textSecondaryOnLight }]}
        >
          {PROGRESS_TEXTS[uploading]}
        </Text>
      )}
      {children}
    </View>
  );
}
