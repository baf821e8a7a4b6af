import { useEffect, useRef, useState } from 'react';
import { useAppDispatch } from '@/store/hooks';
import type { Confirmation } from '../records';
import { confirmAccount } from '../state/profile/actions';

/**
 * Confirms the account that a link names. The same link may come again: after a failure it is another try, and
 * otherwise it asks for nothing new. Without an id, the account has been confirmed.
 */
export function useAccountConfirmation(link: { id?: string } | undefined): Confirmation {
  const dispatch = useAppDispatch();
  const sent = useRef<string>(undefined);
  const [answer, setAnswer] = useState<Confirmation & { id: string }>();

  useEffect(() => {
    const id = link?.id;
    if (!id || id === sent.current) return;
    sent.current = id;
    setAnswer(undefined);
    const onAnswer = (outcome: Confirmation) => {
      if (!outcome.confirmed) sent.current = undefined;
      setAnswer({ ...outcome, id });
    };
    dispatch(confirmAccount({ id, onAnswer }));
  }, [link, dispatch]);

  if (!link?.id) return { confirmed: true };
  return answer?.id === link.id ? answer : { confirmed: false };
}
