import type { FlatListProps } from 'react-native';

/** For a list that scrolls along with the list around it. */
export const withinList: Pick<FlatListProps<unknown>, 'renderScrollComponent'> = {};
