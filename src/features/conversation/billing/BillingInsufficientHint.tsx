import { router } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatMessageContent } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { readBillingInsufficientText } from './billingRow';

const { colors } = CURRENT_THEME;

/** On light pages, the text has a background, so that it stays readable on a chat's image. */
const LOOKS = {
  [ColorTone.Light]: {
    text: { color: '#888888', backgroundColor: colors.chatListBg },
    link: { color: colors.primary },
  },
  [ColorTone.Dark]: {
    text: { color: 'rgba(255, 255, 255, 0.78)' },
    link: { color: colors.primaryDisabled },
  },
};

type BillingInsufficientHintProps = { content: ChatMessageContent; tone?: ColorTone };

/** Explains why the counterpart doesn't reply, and links to the page where users get energy. */
export const BillingInsufficientHint = memo(function BillingInsufficientHint({
  content,
  tone = ColorTone.Light,
}: BillingInsufficientHintProps) {
  const look = LOOKS[tone];
  return (
    <View style={styles.row}>
      <Text textBreakStrategy="balanced" style={[styles.text, look.text]}>
        {readBillingInsufficientText(content)}您可以
        <TrackReport name="能量不足提示-签到领能量" event={TrackEventType.Click}>
          <Text
            accessibilityRole="link"
            style={[styles.link, look.link]}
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
  text: {
    maxWidth: '88%',
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
  },
  link: { fontWeight: '500', ...({ whiteSpace: 'nowrap' } as object) },
});
