import { navigationSaga } from '@/navigation/root/worker';
import { superviseAll } from './supervise';
import { analyticsSaga } from './workers/analytics';
import { appSaga } from './workers/app';
import { handleErrorSaga } from './workers/errors';

/** The workers of the frame, which run from the first moment. Those of the features come with `featuresSaga`. */
export const rootSaga = () => superviseAll({ handleErrorSaga, navigationSaga, analyticsSaga, appSaga });
