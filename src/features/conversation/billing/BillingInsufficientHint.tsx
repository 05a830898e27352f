import { router } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatMessageContent } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { readBillingInsufficientText } from './billingRow';

const COLORS = {
  [ColorTone.Light]: { text: '#888888', link: CURRENT_THEME.colors.primary },
  [ColorTone.Dark]: {
    text: 'rgba(255, 255, 255, 0.78)',
    link: CURRENT_THEME.colors.primaryDisabled,
  },
};

type BillingInsufficientHintProps = { content: ChatMessageContent; tone?: ColorTone };

/** Tells why the counterpart is silent, and where energy comes from. */
export const BillingInsufficientHint = memo(function BillingInsufficientHint({
  content,
  tone = ColorTone.Light,
}: BillingInsufficientHintProps) {
  const colors = COLORS[tone];
  return (
    <View style={styles.row}>
      <Text textBreakStrategy="balanced" style={[styles.text, { color: colors.text }]}>
        {readBillingInsufficientText(content)}您可以
        <TrackReport name="能量不足提示-签到领能量" event={TrackEventType.Click}>
          <Text
            accessibilityRole="link"
            style={[styles.link, { color: colors.link }]}
            onPress={() => router.navigate('/(tabs)/user-center')}
          >
            签到领能量
          </Text>
        </TrackReport>
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'center', marginVertical: 6, paddingHorizontal: 20 },
  text: { maxWidth: '88%', fontSize: 12, lineHeight: 18, textAlign: 'center' },
  link: { fontWeight: '500', ...({ whiteSpace: 'nowrap' } as object) },
});
