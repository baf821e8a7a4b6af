import type { ComponentType, ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

export type Refreshing = { isRefreshing: boolean; onRefresh: () => void };

/** A screen that can be refreshed uses both: each platform draws one of the two. */
export type PullToRefresh = {
  /** For the `refreshControl` of a list, where a finger can pull. */
  useRefreshControl(
    props: Refreshing & { isEnabled?: boolean },
  ): ReactElement<RefreshControlProps> | undefined;
  /** For the header, where no finger can pull a list. */
  RefreshButton: ComponentType<Refreshing>;
};
