export type PermissionName = 'location' | 'notifications' | 'contacts';

/**
 * "denied" may still be asked for, "blocked" can only be changed in the system's settings, "limited" is
 * granted in part, "unavailable" is what this phone or browser doesn't have.
 */
export const PERMISSION_STATUSES = ['granted', 'denied', 'blocked', 'limited', 'unavailable'] as const;
export type PermissionStatus = (typeof PERMISSION_STATUSES)[number];

export type Permissions = {
  check(name: PermissionName): Promise<PermissionStatus>;
  /** Asks the traveller where that is still possible. */
  request(name: PermissionName): Promise<PermissionStatus>;
};
