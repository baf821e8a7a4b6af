import type { User } from '@/features/MyOrvel/records';
import { birthdateOf } from '@/features/MyOrvel/rules/user';

/** Who travels, as the service wants to know it: the signed-in traveller, whoever a voucher was granted to. */
export const travelerInputOf = (user: User | null) => ({
  id: user?.id,
  firstname: user?.firstname,
  lastname: user?.lastname,
  birthdate: birthdateOf(user),
});
