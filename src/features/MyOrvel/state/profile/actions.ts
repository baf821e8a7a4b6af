import { createAction } from '@reduxjs/toolkit';
import { ProfileActionTypes } from './constants';

/** Put once a run, when the saved state is there: whoever keeps a picture of the traveller sets it up. */
export const initUser = createAction(ProfileActionTypes.INIT_USER);

export const toggleUserAnalyticsPermission = createAction<{
  isOptInAnalytics: boolean;
  requestValidation?: boolean;
}>(ProfileActionTypes.TOGGLE_USER_ANALYTICS_PERMISSION);

export const toggleUserAnalyticsPermissionSuccess = createAction<{ isOptInAnalytics: boolean }>(
  ProfileActionTypes.TOGGLE_USER_ANALYTICS_PERMISSION_SUCCESS,
);

export const toggleUserPromoPermission = createAction<{ isOptInPromo: boolean }>(
  ProfileActionTypes.TOGGLE_USER_PROMO_PERMISSION,
);

export const toggleUserPromoPermissionSuccess = createAction<{ isOptInPromo: boolean }>(
  ProfileActionTypes.TOGGLE_USER_PROMO_PERMISSION_SUCCESS,
);
