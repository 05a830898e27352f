import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';
import type { ColorTone } from '@/shared/color-tone';

export type SystemBarsProps = {
  /** The tone of the text and icons in the bars. Use a light tone on a dark page. */
  tone: ColorTone;
  isStatusBarHidden?: boolean;
};

/** Styles the system's status and navigation bars. The last mounted instance takes effect. */
export function SystemBars({ tone, isStatusBarHidden }: SystemBarsProps) {
  return (
    <>
      <StatusBar barStyle={`${tone}-content`} hidden={isStatusBarHidden} />
      <NavigationBar style={tone} />
    </>
  );
}
