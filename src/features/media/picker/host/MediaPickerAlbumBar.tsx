import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { formatAddLabel } from './formatAddLabel';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

/** Shows the name of the current album and opens the album list. */
export function MediaPickerAlbumBar() {
  const { colors } = useTheme();
  const title = useMediaPickerStore(
    ({ albums, activeAlbumId }) =>
      albums.find(({ id }) => id === activeAlbumId)?.title ?? '最近项目',
  );
  const isExpanded = useMediaPickerStore((state) => state.albumDropdownOpen);
  const addLabel = useMediaPickerStore((state) => formatAddLabel(state.openPickOptions));
  const canAdd = useMediaPickerStore(
    ({ isAccessLimited, assets }) => isAccessLimited && assets.length > 0,
  );
  const { toggleAlbumDropdown, addAssets } = useMediaPickerStore.getState();
  return (
    <View style={styles.albumBar}>
      <TrackReport name="切换媒体相册" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={title}
          accessibilityState={{ expanded: isExpanded }}
          onPress={toggleAlbumDropdown}
          style={styles.albumPill}
        >
          <View style={[styles.albumPillFace, { backgroundColor: colors.surfaceElevated }]}>
            <Text numberOfLines={1} style={[styles.albumPillTitle, { color: colors.onSurface }]}>
              {title}
            </Text>
            <Text style={[styles.albumPillArrow, { color: colors.textSecondaryOnLight }]}>
              {isExpanded ? '▲' : '▼'}
            </Text>
          </View>
        </PressableExt>
      </TrackReport>
      {canAdd && (
        <PressableExt onPress={addAssets} style={styles.addButton}>
          <Text style={[styles.addButtonText, { color: colors.primary }]}>{addLabel}</Text>
        </PressableExt>
      )}
    </View>
  );
}
