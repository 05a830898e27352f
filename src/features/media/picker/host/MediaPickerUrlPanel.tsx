import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { type MediaPickerUrlRow, normalizeMediaPickerUrlInput } from '../urlRows';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { MediaPickerCellGrid } from './MediaPickerCellGrid';
import { MediaPickerThumbCell } from './MediaPickerThumbCell';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerUrlPanelProps = {
  rows: readonly MediaPickerUrlRow[];
  urlDraft: string;
  onUrlDraftChange: (text: string) => void;
  onAddUrl: (url: string) => void;
  cellSize: number;
};

export function MediaPickerUrlPanel({
  rows,
  urlDraft,
  onUrlDraftChange,
  onAddUrl,
  cellSize,
}: MediaPickerUrlPanelProps) {
  const { colors } = useTheme();
  const uploading = useMediaPickerStore((state) => state.uploading !== null);
  const url = normalizeMediaPickerUrlInput(urlDraft);
  const isDisabled = !url || uploading;

  const add = () => {
    if (!url) return;
    if (rows.some((row) => row.url === url)) message.error('该链接已添加');
    else onAddUrl(url);
  };

  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]}>
      <MediaPickerCellGrid
        data={rows}
        renderItem={({ item, index }) => (
          <MediaPickerThumbCell
            id={item.id}
            uri={item.url}
            isVideo={item.mediaType === 'video'}
            size={cellSize}
            index={index}
          />
        )}
        ListHeaderComponent={
          <View style={styles.linkInput}>
            <TextInputExt.Native
              accessibilityLabel="媒体链接"
              value={urlDraft}
              onChangeText={onUrlDraftChange}
              placeholder="粘贴或输入媒体链接"
              keyboardType="url"
              autoCapitalize="none"
              autoCorrect={false}
              editable={!uploading}
              returnKeyType="done"
              submitBehavior="submit"
              onSubmitEditing={add}
              clearable
              containerStyle={styles.linkField}
              style={[styles.linkText, { backgroundColor: colors.surface }]}
            />
            <TrackReport name="添加媒体链接" event={TrackEventType.Click}>
              <PressableExt
                accessibilityLabel="添加"
                dismissKeyboard={false}
                disabled={isDisabled}
                loading={uploading}
                loadingColor={colors.onSurface}
                onPress={add}
                style={[
                  styles.send,
                  { backgroundColor: isDisabled ? colors.surfaceElevated : colors.primary },
                ]}
              >
                <Text
                  style={[
                    styles.sendText,
                    { color: url ? colors.onPrimary : colors.textTertiaryOnLight },
                  ]}
                >
                  添加
                </Text>
              </PressableExt>
            </TrackReport>
          </View>
        }
        ListEmptyComponent={
          <Text style={[styles.linkHint, { color: colors.textTertiaryOnLight }]}>
            添加后可勾选，与本机媒体一并发送
          </Text>
        }
      />
    </View>
  );
}
