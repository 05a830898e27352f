import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorTone } from '@/shared/color-tone';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { TabRow } from '@/ui/controls/TabRow';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { message } from '@/ui/overlays/toast/message';
import { mediaPickerCellSize } from '../constants';
import { resolveMediaPickerMaxCount, resolveMediaPickerMediaTypes } from '../pickOptions';
import { sendMediaPick } from '../sendMediaPick';
import { MediaPickerScene } from '../types';
import { type MediaPickerUrlRow, resolveMediaPickerUrlMediaType } from '../urlRows';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { Coverable } from './Coverable';
import { MediaPickerAlbumBar } from './MediaPickerAlbumBar';
import { MediaPickerAlbumList } from './MediaPickerAlbumList';
import { MediaPickerFooterBar } from './MediaPickerFooterBar';
import { MediaPickerHeaderRow } from './MediaPickerHeaderRow';
import { MediaPickerLibraryGrid } from './MediaPickerLibraryGrid';
import { MediaPickerPreviewPane } from './MediaPickerPreviewPane';
import { MediaPickerSendButton } from './MediaPickerSendButton';
import { MediaPickerUrlPanel } from './MediaPickerUrlPanel';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

const SOURCES = [
  { key: 'local', label: '本机媒体', trackName: '选择本机媒体' },
  { key: 'url', label: '媒体链接', trackName: '选择媒体链接' },
] as const;
type MediaPickerSource = (typeof SOURCES)[number]['key'];

/**
 * The content of the picker. Remounted each time the picker opens, so that it starts with fresh
 * state.
 */
export function MediaPickerScreen() {
  const { top } = useSafeAreaInsets();
  const bottom = useBottomInset();
  const window = useWindowDimensions();
  // Starts with the width of the window. `onLayout` corrects it, because in a wide window the app
  // is only a column.
  const [width, setWidth] = useState(window.width);
  const [source, setSource] = useState<MediaPickerSource>('local');
  const [urlRows, setUrlRows] = useState<readonly MediaPickerUrlRow[]>([]);
  const [urlDraft, setUrlDraft] = useState('');
  const [previewIndex, setPreviewIndex] = useState<number | null>(null);

  const options = useMediaPickerStore((state) => state.openPickOptions);
  const isAlbumListOpen = useMediaPickerStore((state) => state.albumDropdownOpen);
  const selectedCount = useMediaPickerStore((state) => state.selectedIds.length);
  const { close, toggleAlbumDropdown, toggleSelectAsset } = useMediaPickerStore.getState();

  const isPreviewing = previewIndex !== null;
  const cellSize = mediaPickerCellSize(width);
  const actionLabel = resolveMediaPickerMaxCount(options) <= 1 ? '完成' : '发送';

  const changeSource = (next: MediaPickerSource) => {
    setSource(next);
    if (next === 'url' && isAlbumListOpen) toggleAlbumDropdown();
  };

  const addUrl = (url: string) => {
    // The server imports links only for chat messages.
    if (options?.scene !== MediaPickerScene.Message) {
      message.error('当前场景不支持导入网络媒体');
      return;
    }
    const mediaType = resolveMediaPickerUrlMediaType(url, resolveMediaPickerMediaTypes(options));
    const row = { id: `url-${Date.now()}`, url, mediaType };
    setUrlRows((rows) => [...rows, row]);
    setUrlDraft('');
    toggleSelectAsset(row.id);
  };

  return (
    <KeyboardAvoidingView
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.fill}
    >
      <SystemBars tone={ColorTone.Light} />
      <View style={{ height: top }} />
      <View style={styles.fill}>
        <Coverable isCovered={isPreviewing}>
          <MediaPickerHeaderRow
            onClose={close}
            center={
              <TabRow
                look="segments"
                tabs={SOURCES}
                selected={source}
                onSelect={changeSource}
                style={styles.sources}
              />
            }
          />
          {source === 'local' && <MediaPickerAlbumBar />}
          <View style={styles.fill}>
            <Coverable isCovered={source === 'url' || isAlbumListOpen}>
              <MediaPickerLibraryGrid cellSize={cellSize} onPreview={setPreviewIndex} />
            </Coverable>
            {isAlbumListOpen && <MediaPickerAlbumList />}
            {source === 'url' && (
              <MediaPickerUrlPanel
                rows={urlRows}
                urlDraft={urlDraft}
                onUrlDraftChange={setUrlDraft}
                onAddUrl={addUrl}
                cellSize={cellSize}
              />
            )}
          </View>
          <MediaPickerFooterBar>
            <MediaPickerSendButton
              label={selectedCount > 0 ? `${actionLabel}(${selectedCount})` : actionLabel}
              trackName="发送媒体"
              disabled={selectedCount === 0}
              onPress={() => sendMediaPick(urlRows)}
            />
          </MediaPickerFooterBar>
        </Coverable>
        {isPreviewing && (
          <MediaPickerPreviewPane
            initialIndex={previewIndex}
            width={width}
            onBack={() => setPreviewIndex(null)}
            onSend={(id) => sendMediaPick(urlRows, [id])}
          />
        )}
      </View>
      <View style={{ height: bottom }} />
      <DoubleTapShield key={`${isPreviewing} ${isAlbumListOpen}`} />
    </KeyboardAvoidingView>
  );
}
