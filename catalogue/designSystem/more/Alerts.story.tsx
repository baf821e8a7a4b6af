/*
 * Shows the two kinds of alert: one that is part of the page and one that asks a question and
 * waits. The first takes its look and its texts from controls, and the second passes its controls
 * on as options and reports the answer through action.
 */
import { Alert, AlertPromise, Button, IconKeys } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { action, choice, flag, Inset, Story, story, TryIt, text, UseCase } from '../../storyKit';

const title = 'Design System/Alerts';

/**
 * Holds paragraphs, a list, bold text and a link, so the example shows how Alert deals with more
 * than plain text.
 */
const description =
  '<p>Between <b>Quelmar</b> and Zevrany:</p><ul><li>fewer trains</li><li>longer journeys</li></ul>' +
  '<p>More on <a href="https://www.orvel.example">our website</a>.</p>';

export const alert = story({
  title,
  name: 'Alert',
  controls: {
    type: choice(['warning', 'danger', 'default'], 'warning'),
    size: choice(['medium', 'small'], 'medium'),
    inline: flag(false),
    isClickable: flag(true),
    text: text('Works on the line, <i>until Sunday</i>'),
    description: text(description),
  },
  // Alert has no use for inline under that name here, so it is taken out of the spread and turned
  // into subtype: true gives 'inline', false gives undefined. One of the links has a name and the
  // other a bare url, which covers both forms.
  Example: ({ controls: { inline, ...controls }, story }) => (
    <Story story={story}>
      <UseCase title="Kinds">
        <Alert type="danger" text={translate('travelAlerts.errors.createFailed')} />
        <Alert type="warning" text={translate('travelAlerts.tripInPast.description')} />
        <Alert
          type="default"
          icon={IconKeys.ROAD_WORK}
          text={translate('settings.accessibility.description')}
        />
      </UseCase>
      <TryIt>
        <Alert
          {...controls}
          subtype={inline ? 'inline' : undefined}
          links={[{ url: 'https://www.orvel.example' }, { url: 'tel:+99977010101', name: 'Call us' }]}
          moreInfo={translate('settings.promotions.defaultButtonText')}
        />
      </TryIt>
    </Story>
  ),
});

export const alertPromise = story({
  title,
  name: 'AlertPromise',
  controls: { cancelable: flag(true), continueOnDismiss: flag(false) },
  Example: ({ controls, story }) => {
    // Waits for AlertPromise to settle before the result is handed to the function that action
    // returns, so nothing is reported while the question is open. The texts are translated at the
    // press and thus in the language of that moment.
    const ask = async () =>
      action('answer')(
        await AlertPromise(
          translate('payments.deleteBannerAlertTitle'),
          translate('payments.deleteBannerAlertDescription'),
          [
            { text: translate('global.buttons.cancel'), value: 'cancel' },
            { text: translate('global.delete'), value: 'continue' },
          ],
          controls,
        ),
      );
    return (
      <Story story={story}>
        <Inset>
          <Button type="primary" text={translate('global.delete')} onPress={ask} />
        </Inset>
      </Story>
    );
  },
});
