import { VideoView, type VideoViewProps } from 'expo-video';
import type { ComponentProps } from 'react';

/** Shows a player's video. The system's full-screen button is hidden unless requested. */
export function PlayerView({ player, ...rest }: VideoViewProps) {
  // The type check for browsers expects the browser's player class here.
  const typedPlayer = player as ComponentProps<typeof VideoView>['player'];
  return <VideoView fullscreenOptions={{ enable: false }} {...rest} player={typedPlayer} />;
}
