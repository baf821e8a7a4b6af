import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/store/hooks';
import type { Confirmation } from '../records';
import { confirmAccount } from '../state/profile/actions';

/** Confirms the account with that id, and any other that takes its place. Without one, that has been done. */
export function useAccountConfirmation(id: string | undefined): Confirmation {
  const dispatch = useAppDispatch();
  const [answer, setAnswer] = useState<Confirmation & { id: string }>();

  useEffect(() => {
    if (id) dispatch(confirmAccount({ id, onAnswer: (outcome) => setAnswer({ ...outcome, id }) }));
  }, [id, dispatch]);

  if (!id) return { confirmed: true };
  return answer?.id === id ? answer : { confirmed: false };
}
