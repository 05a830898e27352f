import { StyleSheet, Text, View } from 'react-native';
import { MediaCreatedFrom } from '@/shared/chat/sessions';
import type { WorkingImage } from '../types';
import { appearanceSceneLabel } from './assetLibraryTabs';

type AssetBadgesProps = Pick<WorkingImage, 'scene_type' | 'created_from'> & {
  /** Stands between the two. */
  title?: string;
};

/** What a picture is for and whether AI made it, over the picture's upper edge. */
export function AssetBadges({ scene_type, created_from, title }: AssetBadgesProps) {
  return (
    <View style={styles.row}>
      <View style={[styles.badge, styles.scene]}>
        <Text style={styles.label}>{appearanceSceneLabel(scene_type)}</Text>
      </View>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {created_from === MediaCreatedFrom.Ai && (
        <View style={[styles.badge, styles.ai]}>
          <Text style={styles.label}>AI</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 8,
    left: 8,
    right: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
  scene: { backgroundColor: '#2F6BFF' },
  ai: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  label: { fontSize: 11, lineHeight: 16, fontWeight: '600', color: '#FFFFFF' },
  title: {
    flex: 1,
    fontSize: 13,
    lineHeight: 18,
    color: '#FFFFFF',
    textShadowColor: 'rgba(0, 0, 0, 0.8)',
    textShadowRadius: 4,
  },
});
