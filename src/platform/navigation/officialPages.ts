import { openBrowserAsync, WebBrowserPresentationStyle } from 'expo-web-browser';
import { Linking } from 'react-native';
import { env } from '@/platform/env/env';

/** Opens a web page of the server that the app uses. */
export async function openOfficialWebPath(path: string): Promise<void> {
  const address = new URL(path, env.API_URL).href;
  try {
    await openBrowserAsync(address, {
      presentationStyle: WebBrowserPresentationStyle.FULL_SCREEN,
    });
  } catch {
    await Linking.openURL(address);
  }
}

export function openOfficialHelpCenter(): Promise<void> {
  return openOfficialWebPath('/official/help-center');
}

export function openOfficialCreatorEarningsHelp(): Promise<void> {
  return openOfficialWebPath('/official/creator-earnings');
}
