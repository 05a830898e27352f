import { VideoView, type VideoViewProps } from 'expo-video';
import type { ComponentProps } from 'react';

/** A player's picture; unless asked for, without the button to a full screen of the system's own. */
export function PlayerView({ player, ...rest }: VideoViewProps) {
  // The browser's view names the browser's own kind of player, which is what it gets.
  const shown = player as ComponentProps<typeof VideoView>['player'];
  return <VideoView fullscreenOptions={{ enable: false }} {...rest} player={shown} />;
}
