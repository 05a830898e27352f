import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { formatAbsoluteTime, formatRelativeTime, isThreeMonthsOld } from './relativeTimeText';

const REFRESH_INTERVAL_MS = 60_000;

type TextLook = { style?: StyleProp<TextStyle>; numberOfLines?: number };

export type RelativeTimeProps = TextLook & {
  timestamp: number | string;
  showAbsoluteDate?: boolean;
  hideYearIfCurrentYear?: boolean;
  locale?: string;
};

export function RelativeTime({
  timestamp,
  showAbsoluteDate = true,
  hideYearIfCurrentYear = false,
  locale = 'en',
  ...look
}: RelativeTimeProps) {
  const time = Number(timestamp);
  if (Number.isNaN(time)) return <TimeText {...look} text="-" />;
  if (showAbsoluteDate && isThreeMonthsOld(time)) {
    const text = formatAbsoluteTime(time, { locale, hideYearIfCurrentYear });
    return <TimeText {...look} text={text} />;
  }
  return <LiveTimeText {...look} time={time} locale={locale} />;
}

function LiveTimeText({ time, locale, ...look }: TextLook & { time: number; locale: string }) {
  const text = formatRelativeTime(time, locale);
  const [, setNewest] = useState(text);

  useEffect(() => {
    const update = () => setNewest(formatRelativeTime(time, locale));
    // Updates at once, because a page that was hidden still shows an old text.
    update();
    const timer = setInterval(update, REFRESH_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [time, locale]);

  return <TimeText {...look} text={text} />;
}

function TimeText({ text, style, numberOfLines }: TextLook & { text: string }) {
  return (
    <Text style={[styles.time, style]} numberOfLines={numberOfLines}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  time: { fontSize: 12, color: '#94a3b8' },
});
