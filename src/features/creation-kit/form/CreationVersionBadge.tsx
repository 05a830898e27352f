import { StyleSheet, Text } from 'react-native';

const LOOKS = {
  live: { label: '当前上架', backgroundColor: '#E8F5E9', borderColor: '#A5D6A7', color: '#2E7D32' },
  pending: {
    label: '审核中',
    backgroundColor: '#FFF3E0',
    borderColor: '#FFCC80',
    color: '#E65100',
  },
  public: { label: '公开', backgroundColor: '#E3F2FD', borderColor: '#90CAF9', color: '#1565C0' },
  private: { label: '私密', backgroundColor: '#F0F0F2', borderColor: '#D8D8DE', color: '#5c5c66' },
} as const;

export function CreationVersionBadge({ variant }: { variant: keyof typeof LOOKS }) {
  const { label, ...colors } = LOOKS[variant];
  return <Text style={[styles.badge, colors]}>{label}</Text>;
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
