import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';
import type { ColorTone } from '@/shared/color-tone';

export type SystemBarsProps = {
  /** Of the signs in the bars: light ones for a dark page. */
  tone: ColorTone;
  isStatusBarHidden?: boolean;
};

/** The system's bars above and below the app; what was drawn last decides. */
export function SystemBars({ tone, isStatusBarHidden }: SystemBarsProps) {
  return (
    <>
      <StatusBar barStyle={`${tone}-content`} hidden={isStatusBarHidden} />
      <NavigationBar style={tone} />
    </>
  );
}
