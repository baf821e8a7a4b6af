import { PermissionsModal } from '@/features/Welcome/screens/PermissionsModal';
import { PermissionsRoutes } from '@/navigation/routeNames';
import type { RouteMap } from '../definitions';

export const AppModalNavigator = {
  // It opens unasked at the first start, so it must never keep the traveller waiting for the late script.
  [PermissionsRoutes.PermissionsModal]: {
    screen: PermissionsModal,
    gestures: false,
    transition: 'fade',
    isTransparent: true,
  },
} satisfies RouteMap;
