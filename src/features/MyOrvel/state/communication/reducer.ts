import { createReducer } from '@reduxjs/toolkit';
import { type Kept, whole } from '@/store/kept';
import { hasMembers, isListOf, isText } from '@/utils/checks';
import type { InboxMessage } from '../../records';
import { setMessages } from './actions';

export type CommunicationState = { messages: InboxMessage[] };

const initialState: CommunicationState = { messages: [] };

/** As one: every read replaces the list, whose order is the service's. */
export const keptOfCommunication: Kept<CommunicationState> = {
  messages: whole(isListOf(hasMembers<InboxMessage>({ id: isText, title: isText, body: isText }))),
};

/** A copy of the inbox, which is the device's and no traveller's. */
export const communicationReducer = createReducer(initialState, (builder) =>
  builder.addCase(setMessages, (_, { payload: { messages } }) => ({ messages })),
);
