import { openBrowserAsync, WebBrowserPresentationStyle } from 'expo-web-browser';
import type { ComponentProps } from 'react';
import { Linking, Platform, StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { CURRENT_THEME } from '@/ui/theme/theme';

type LinkProps = Omit<ComponentProps<typeof Text>, 'onPress' | 'children'> & {
  children: string;
  href: string;
  /** False opens the page outside the app. */
  tryInApp?: boolean;
  trackName?: string;
};

/** Prevents line breaks between characters on phones. Browsers use `whiteSpace` for that. */
const WORD_JOINER = '\u2060';

function preventLineBreaks(text: string): string {
  return Platform.OS === 'web' ? text : Array.from(text).join(WORD_JOINER);
}

/** Text on a single line that opens a web page. */
export function Link({
  href,
  tryInApp = true,
  trackName = '打开外部链接',
  style,
  children,
  ...rest
}: LinkProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <Text
        accessibilityRole="link"
        accessibilityLabel={children}
        {...rest}
        onPress={() => openLink(href, tryInApp)}
        style={[styles.link, style]}
      >
        {preventLineBreaks(children)}
      </Text>
    </TrackReport>
  );
}

async function openLink(href: string, tryInApp: boolean): Promise<void> {
  try {
    if (!tryInApp) return await Linking.openURL(href);
    await openBrowserAsync(href, {
      presentationStyle: WebBrowserPresentationStyle.FORM_SHEET,
      controlsColor: CURRENT_THEME.colors.primary,
    });
  } catch (error) {
    console.warn('Failed to open link:', error);
    await Linking.openURL(href).catch(() => {}); // without a browser, nothing happens
  }
}

const styles = StyleSheet.create({
  link: {
    color: CURRENT_THEME.colors.primary,
    textDecorationLine: 'underline',
    ...({ whiteSpace: 'nowrap' } as object),
  },
});
