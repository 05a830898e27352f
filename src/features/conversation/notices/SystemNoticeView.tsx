import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SystemNoticeContent } from '@/shared/chat/message-content';
import { ownValue } from '@/shared/util/values';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';

type NoticeLook = {
  icon: MaterialIconName;
  border: string;
  background: string;
  foreground: string;
};

const LOOKS: Record<SystemNoticeContent['level'], NoticeLook> = {
  info: {
    icon: 'information-outline',
    border: 'rgba(88, 140, 210, 0.42)',
    background: 'rgba(232, 242, 255, 0.94)',
    foreground: '#2F5F9A',
  },
  warning: {
    icon: 'alert-outline',
    border: 'rgba(210, 150, 60, 0.45)',
    background: 'rgba(255, 246, 230, 0.94)',
    foreground: '#8A5A12',
  },
  error: {
    icon: 'alert-circle-outline',
    border: 'rgba(210, 110, 120, 0.4)',
    background: 'rgba(255, 240, 242, 0.95)',
    foreground: '#A1404C',
  },
};

export const SystemNoticeView = memo(function SystemNoticeView({
  content,
}: {
  content: SystemNoticeContent;
}) {
  const look = ownValue(LOOKS, content.level) ?? LOOKS.info;
  return (
    <View
      testID="system-notice"
      style={[styles.card, { borderColor: look.border, backgroundColor: look.background }]}
    >
      <Icon name={look.icon} size={16} color={look.foreground} style={styles.icon} />
      <Text style={[styles.text, { color: look.foreground }]}>{content.message}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    maxWidth: '90%',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: StyleSheet.hairlineWidth * 2,
    borderRadius: 14,
  },
  icon: { marginTop: 1.5 },
  text: { flexShrink: 1, fontSize: 13, lineHeight: 19, fontWeight: '500' },
});
