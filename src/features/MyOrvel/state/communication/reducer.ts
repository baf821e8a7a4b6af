import { emptyReducer } from '@/store/emptyFeature';

export const communicationReducer = emptyReducer<{ messages: { isRead: boolean }[] }>({ messages: [] });
