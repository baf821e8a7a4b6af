/*
 * Runs communicationSaga in a simulated tab against a mocked push and in-app service, and checks
 * the list that ends up in the store. start gives the service its messages, starts the saga and
 * makes the app active, which causes the first read. After that each test dispatches actions
 * through put, which also lets the sagas settle, and reads the list back through listed, where a
 * star marks an unread message.
 */
import { hourMs, openTab, pass, type Tab } from '@catalogue/sessionKit';
import { logOrvelError } from '@/errors/actions';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { analyticsService } from '@/services/analytics/analyticsService';
import { setAppState } from '@/store/app/actions';
import type { InboxMessage } from '../records';
import { deleteMessage, markMessageAsRead } from '../state/communication/actions';
import { getMessages, getNumberOfUnreadMessages } from '../state/communication/selectors';
import { communicationSaga } from '.';

const sent = (id: string, fields?: object) => ({ id, isPush: true, title: id, body: '', ...fields });

/** A service that never gets round to a change. */
async function start(...messages: unknown[]) {
  // The mocked changes below never alter this list, so whatever a test sees of a change comes from
  // the app's own side.
  const getAll = jest.spyOn(analyticsService.Push, 'getAll').mockResolvedValue(messages as never);
  const told: string[] = [];
  for (const inbox of ['Push', 'InApp'] as const) {
    for (const call of ['delete', 'markAsRead', 'markAsUnread'] as const) {
      jest
        .spyOn(analyticsService[inbox], call)
        .mockImplementation((ids) => told.push(`${inbox}.${call} ${ids}`));
    }
  }
  const tab = await openTab();
  tab.run(communicationSaga);
  await put(tab, setAppState('active'));
  return { tab, getAll, told };
}

async function put(tab: Tab, action: { type: string }) {
  tab.dispatch(action);
  await pass();
}

const listed = (tab: Tab) => getMessages(tab.getState()).map(({ id, isRead }) => (isRead ? id : `${id}*`));
const nth = (tab: Tab, index: number) => getMessages(tab.getState())[index] as InboxMessage;
const route = (tab: Tab) => getActiveRoute(tab.getState());

/**
 * The details screen has to be open first, because the deletion names the route that it closes
 * when it succeeds.
 */
async function openAndDelete(tab: Tab, message: InboxMessage) {
  await put(tab, navigate('MyOrvelPromotionDetails', { message }));
  await put(tab, deleteMessage({ message, routeKey: route(tab).key }));
}

test('the inbox is read when the app is active, an odd message costs only itself, and the list is kept', async () => {
  // A field that can't be read is lost alone: the title becomes '', deeplinkTitle goes, and
  // headerImage stays.
  const odd = sent('c', {
    title: null,
    receivedDate: 'soon',
    params: { deeplinkTitle: {}, headerImage: 'x' },
  });
  // null and the entry without an id are dropped, which leaves three of five. b and c carry no
  // isRead, and so are the two unread ones.
  const { tab, getAll } = await start(sent('a', { isRead: true }), null, { title: 'No id' }, sent('b'), odd);
  expect([listed(tab), getNumberOfUnreadMessages(tab.getState())]).toEqual([['a', 'b*', 'c*'], 2]);
  expect([nth(tab, 2).title, nth(tab, 2).params]).toEqual(['', { headerImage: 'x' }]);

  await put(tab, setAppState('background'));
  expect(getAll).toHaveBeenCalledTimes(1);
  // Gives the store time to be saved, since a newly opened tab has to get its list from there.
  await pass(5000);
  expect(listed(await openTab())).toEqual(['a', 'b*', 'c*']);
});

test('no list that the service gives before it is done undoes a change', async () => {
  const { tab, getAll, told } = await start(
    sent('a'),
    sent('b', { isPush: false }),
    sent('c', { isRead: true }),
  );
  const [a, b, c] = [nth(tab, 0), nth(tab, 1), nth(tab, 2)];
  const before = await analyticsService.Push.getAll();
  // The next read is held back for a second and then answers with the list from before the
  // changes, so it comes in when a, b and c have all been changed.
  getAll.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 1000, before)));

  await put(tab, markMessageAsRead({ message: a, isRead: true }));
  await openAndDelete(tab, a);
  expect(route(tab).routeName).toBe('MyOrvelOverview');
  await put(tab, markMessageAsRead({ message: b, isRead: true }));
  await put(tab, markMessageAsRead({ message: c, isRead: false }));
  await pass(1000);
  expect(listed(tab)).toEqual(['b', 'c*']);
  expect(told).toEqual(['Push.markAsRead a', 'Push.delete a', 'InApp.markAsRead b', 'Push.markAsUnread c']);

  // In the end the service has the say.
  await pass(hourMs);
  // An hour later the changes made here no longer cover what the service says: a is back, and b
  // and c are as they were sent.
  await put(tab, setAppState('active'));
  expect(listed(tab)).toEqual(['a*', 'b*', 'c']);
  await put(tab, markMessageAsRead({ message: a, isRead: true }));
  expect(listed(tab)).toEqual(['a', 'b*', 'c']);
});

test('when the inbox fails, the list and the screen stay, and the failure is reported', async () => {
  const { tab, getAll } = await start(sent('d'));
  getAll.mockRejectedValue(new Error('Locked'));
  await put(tab, setAppState('active'));
  await openAndDelete(tab, nth(tab, 0));

  expect([listed(tab), route(tab).routeName]).toEqual([['d*'], 'MyOrvelPromotionDetails']);
  expect(JSON.stringify(tab.heard.find(logOrvelError.match))).toContain('MYORVEL_FETCH_MESSAGES_ERROR');

  // The failed deletion must not be remembered either: once the service answers again, d is still
  // listed, and unread.
  getAll.mockResolvedValue([sent('d')] as never);
  await put(tab, setAppState('active'));
  expect(listed(tab)).toEqual(['d*']);
});
