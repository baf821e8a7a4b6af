/*
 * Shows the older ticket and pass cards with sample purchases. Each card gets its theme
 * background, margin and re-buy action from useSurroundings, its purchase from purchaseWith, and
 * its ticket or pass from sample data, with the controls layered on top.
 */
import { ActivePass, PastPass, Ticket, useTheme } from '@/designSystem';
import { mockedTicketData } from '@/features/Purchases/rules/sampleTickets';
import { action, choice, flag, number, Story, story } from '../../storyKit';

const title = 'Design System/Legacy cards';

const status = choice(['READY', 'PENDING', 'FAILURE'], 'READY');
const purchaseWith = (chosen: string) => ({ time: '14:07:32', purchase: { status: chosen } });

/**
 * This calls useTheme, so it is a hook itself and has to run while an Example renders, not at
 * module level.
 */
const useSurroundings = () => ({
  backgroundColor: useTheme().colors.grouped_background_ui_01,
  styleContainer: { margin: 30 },
  onReBuy: action('onReBuy'),
});

export const legacyTicketCard = story({
  title,
  name: 'LegacyTicketCard',
  cellBackground: true,
  controls: { status, isPast: flag(false), isPurchaseHeader: flag(false), isReturn: flag(false) },
  // status and isReturn are taken out because they belong inside purchase and ticket; the rest,
  // isPast and isPurchaseHeader, are spread as props of the card.
  Example: ({ controls: { status, isReturn, ...controls }, story }) => (
    <Story story={story}>
      <Ticket
        {...useSurroundings()}
        {...controls}
        purchase={purchaseWith(status)}
        ticket={{ ...mockedTicketData.success.ticket, isReturn }}
        onUpgrade={action('onUpgrade')}
        onPurchaseInfo={action('onPurchaseInfo')}
      />
    </Story>
  ),
});

/**
 * Only the charges left vary, against a fixed 10: the default control of 4 gives 4 of 10, and
 * PastPass uses 0. The number isn't clamped here.
 */
const passWith = (noOfChargesLeft: number) => ({
  product: {
    name: 'Ten rides',
    description: 'Ten single rides between two stations',
    expirationDate: '2031-09-04',
    class: 2,
    noOfCharges: 10,
    noOfChargesLeft,
  },
});

export const activePass = story({
  title,
  name: 'ActivePass',
  cellBackground: true,
  controls: { status, isPast: flag(false), noOfChargesLeft: number(4) },
  Example: ({ controls: { status, isPast, noOfChargesLeft }, story }) => (
    <Story story={story}>
      <ActivePass
        {...useSurroundings()}
        isPast={isPast}
        purchase={purchaseWith(status)}
        pass={passWith(noOfChargesLeft)}
      />
    </Story>
  ),
});

export const pastPass = story({
  title,
  name: 'PastPass',
  cellBackground: true,
  Example: ({ story }) => (
    <Story story={story}>
      <PastPass {...useSurroundings()} purchase={purchaseWith('READY')} pass={passWith(0)} />
    </Story>
  ),
});
