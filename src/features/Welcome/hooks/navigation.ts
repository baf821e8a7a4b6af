import { PermissionsRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';

export const PermissionsNavigationActions = {
  navigateToPermissionsModal: ({ navigate }: Pick<ScreenNavigation, 'navigate'>) =>
    navigate(PermissionsRoutes.PermissionsModal),
};
