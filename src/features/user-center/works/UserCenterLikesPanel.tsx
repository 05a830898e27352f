type UserCenterLikesPanelProps = {
  onLoadMoreReady?: (loadMore: () => void) => void;
  onRefreshReady?: (refresh: () => Promise<void>) => void;
};

export function UserCenterLikesPanel(_props: UserCenterLikesPanelProps) {
  return null;
}
