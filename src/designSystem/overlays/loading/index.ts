import { LoadingHost as CoverHost } from './LoadingHost';
import { hideLoading, showLoading } from './runningWork';
import type { Loadings } from './types';

const loadings: Loadings = { loading: { show: showLoading, hide: hideLoading }, LoadingHost: CoverHost };

export const { loading, LoadingHost } = loadings;
