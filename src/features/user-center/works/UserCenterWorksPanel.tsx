type UserCenterWorksPanelProps = {
  onLoadMoreReady?: (loadMore: () => void) => void;
  onRefreshReady?: (refresh: () => Promise<void>) => void;
};

export function UserCenterWorksPanel(_props: UserCenterWorksPanelProps) {
  return null;
}
