import { memo, useState } from 'react';
import { isOtherProductTabEnabled } from '@/config/settings';
import { Spinner, TopTabNavigation } from '@/designSystem';
import type { ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { type Offers, OtherProductsTab, PassesTab, TicketsTab } from './tabs';

type Props = Offers & {
  initialTab?: ProductTab;
  /** Called whenever tickets or passes come into view: it asks for quotes if there are none. */
  fetchQuotes: () => void;
};

const allTabs = [
  { id: 'TICKETS', title: 'tickets.tickets', event: Events.TicketsSelected },
  { id: 'PASSES', title: 'tickets.passes', event: Events.PassesSelected },
  { id: 'OTHERS', title: 'tickets.others', event: Events.OthersSelected },
] as const;

/** The products on their tabs. A dot marks a tab until the traveller has been there. */
export const ProductListWithOptions = memo(({ initialTab, fetchQuotes, ...offers }: Props) => {
  const [tabs] = useState(() => allTabs.filter(({ id }) => id !== 'OTHERS' || isOtherProductTabEnabled()));
  const startIndex = Math.max(
    0,
    tabs.findIndex(({ id }) => id === initialTab),
  );
  const [activeView, setActiveView] = useState<ProductTab>(tabs[startIndex]?.id ?? 'TICKETS');
  const [seen, setSeen] = useState([activeView]);

  const show = (index: number) => {
    const { id, event } = tabs[index] ?? allTabs[0];
    eventTracking(event);
    setActiveView(id);
    if (!seen.includes(id)) setSeen([...seen, id]);
    if (id !== 'OTHERS') fetchQuotes();
  };

  return (
    <TopTabNavigation
      routes={tabs.map(({ title }) => translate(title))}
      scenes={{
        first: <TicketsTab {...offers} tab="TICKETS" activeView={activeView} />,
        second: <PassesTab {...offers} tab="PASSES" activeView={activeView} />,
        third: <OtherProductsTab {...offers} tab="OTHERS" activeView={activeView} />,
      }}
      startIndex={startIndex}
      indexChanged={show}
      isLazy
      lazyPlaceHolder={() => <Spinner />}
      showDotSecondTab={!seen.includes('PASSES')}
      showDotThirdTab={!seen.includes('OTHERS')}
      paddingTop={0}
    />
  );
});
