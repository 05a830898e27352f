import { StyleSheet, Text } from 'react-native';
import { CREATION_VERSION_MARK_LABELS, type CreationVersionMark } from '@/shared/creation/versions';

const BADGE_COLORS = {
  live: { backgroundColor: '#E8F5E9', borderColor: '#A5D6A7', color: '#2E7D32' },
  pending: {
    backgroundColor: '#FFF3E0',
    borderColor: '#FFCC80',
    color: '#E65100',
  },
  public: { backgroundColor: '#E3F2FD', borderColor: '#90CAF9', color: '#1565C0' },
  private: { backgroundColor: '#F0F0F2', borderColor: '#D8D8DE', color: '#5c5c66' },
} as const;

export function CreationVersionBadge({ variant }: { variant: CreationVersionMark }) {
  return (
    <Text style={[styles.badge, BADGE_COLORS[variant]]}>
      {CREATION_VERSION_MARK_LABELS[variant]}
    </Text>
  );
}

const styles = StyleSheet.create({
  badge: {
    paddingHorizontal: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 4,
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '600',
  },
});
