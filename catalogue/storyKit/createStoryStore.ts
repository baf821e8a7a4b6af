import type { Action } from '@reduxjs/toolkit';
import { isRouterAction } from '@/navigation/actions';
import { createStore } from '@/store/root/store';
import { action } from './actionLog';

/** The app's store with what a story needs in it. A move to another screen is only noted. */
export function createStoryStore(stored: readonly Action[]) {
  const { dispatch, ...store } = createStore();
  for (const one of stored) dispatch(one);
  return {
    ...store,
    dispatch<Sent extends Action>(sent: Sent): Sent {
      if (!isRouterAction(sent)) return dispatch(sent);
      action(sent.type)('routeName' in sent && sent.routeName);
      return sent;
    },
  };
}
