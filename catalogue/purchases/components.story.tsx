/*
 * Shows three parts by themselves: the content of an empty tab, the slider that activates a pass,
 * and a quote. The pass and the quote are made once, when the module loads, and stay the same at
 * each drawing.
 */
import { QuoteItem } from '@/features/BuyTicket/components/quote/QuoteItem';
import { LightweightActivationSlider } from '@/features/Purchases/components/activation/LightweightActivationSlider';
import { EmptyTabContent } from '@/features/Purchases/components/EmptyTabContent';
import { MockQuoteItem } from '../examples/placeholders';
import { passScenarios } from '../examples/purchaseScenarios';
import { alertOn, flag, Story, story, TryIt } from '../storyKit';

const title = 'Features/Purchases/Components';

export const emptyTabContent = story({
  title,
  name: 'Empty Tab Content',
  controls: { showLoginMessage: flag(true) },
  // The tab is fixed; only the login message can be switched, by a control that bears the prop's
  // name.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <EmptyTabContent activeTab="EXPIRED" {...controls} />
      </TryIt>
    </Story>
  ),
});

/**
 * The slider needs only the pass, so the rest of the scenario is left behind.
 */
const { receivable } = passScenarios.readyValid();

export const activationSlider = story({
  title,
  name: 'Lightweight Pass Activation Slider',
  controls: { show: flag(false) },
  // `show` starts off, so the slider is inactive until the control is switched on.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <LightweightActivationSlider
          isActive={controls.show}
          item={receivable}
          onClose={alertOn('onClose')}
          onSuccess={alertOn('onActivate')}
        />
      </TryIt>
    </Story>
  ),
});

const quote = MockQuoteItem('PASS');

export const quoteItem = story({
  title,
  name: 'Quote Item',
  // The amount passed stays 1: a change is reported to the handler and not kept.
  Example: ({ story }) => (
    <Story story={story}>
      <QuoteItem quote={quote} amount={1} onAmountChange={alertOn('amount changed')} />
    </Story>
  ),
});
