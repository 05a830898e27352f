import { useFullScreenVideo } from './useFullScreenVideo';

/** Plays a video over the whole app and replaces the one that is open, if any. */
export function openFullScreenVideo({ uri }: { uri: string }): void {
  const address = uri.trim();
  if (!address) throw new Error('视频地址不能为空');
  useFullScreenVideo.getState().open({ uri: address });
}

export function closeFullScreenVideo(): void {
  useFullScreenVideo.getState().close();
}
