/*
 * Puts the text inputs, the search label, the alert callout and a hidden test input on catalogue
 * pages. The controls of a story reach its Example on each render and are mostly spread straight
 * into the component, so their names have to match its props. Events go to named actions and
 * nothing is written back, which leaves the controls as the only source of change.
 */
import { AlertCallout, HiddenInputForTesting, Input, SearchLabel, TextInputForm } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { action, flag, Inset, Story, story, text } from '../../storyKit';

const title = 'Design System/Inputs';

export const input = story({
  title,
  name: 'Input to type in',
  controls: {
    clearOnTap: flag(false),
    hideClear: flag(false),
    secureTextEntry: flag(false),
    disabled: flag(false),
  },
  // The first field has a fixed value that onChangeText doesn't update, so it shows the filled
  // look; the second passes no value, so its placeholder can be seen.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Inset>
        <Input
          {...controls}
          style={{ minHeight: 44, fontSize: 17 }}
          value={translate('home.accessibility.deleteFavoriteLocationHint')}
          placeholder={translate('settings.redeemVoucher.placeHolder')}
          onChangeText={action('onChangeText')}
        />
        <Input
          {...controls}
          style={{ minHeight: 44, fontSize: 17 }}
          placeholder={translate('settings.redeemVoucher.placeHolder')}
          onChangeText={action('onChangeText')}
        />
      </Inset>
    </Story>
  ),
});

export const textInputForm = story({
  title,
  name: 'TextInputForm',
  controls: { showError: flag(true), secureTextEntry: flag(true), isDisabled: flag(false) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Inset>
        <TextInputForm
          {...controls}
          fieldTitleText={translate('settings.redeemVoucher.enterYourCode')}
          inputPlaceHolder={translate('settings.redeemVoucher.placeHolder')}
          errorMessageText={translate('settings.redeemVoucher.error')}
          onChangeText={action('onChangeText')}
          onBlur={action('onBlur')}
        />
      </Inset>
    </Story>
  ),
});

export const searchLabel = story({
  title,
  name: 'SearchLabel',
  Example: ({ story }) => (
    <Story story={story}>
      <SearchLabel text={translate('stations.search')} onPress={action('onPress')} />
    </Story>
  ),
});

export const alertCallout = story({
  title,
  name: 'AlertCallout',
  controls: { 'can be dismissed': flag(true) },
  // This control has a name in words and isn't a prop, so it is translated by hand: on passes a
  // handler, off passes undefined for onDismiss.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <AlertCallout
        errorMessage={translate('tickets.fromAndToMissingTripOnPass')}
        onDismiss={controls['can be dismissed'] ? action('onDismiss') : undefined}
      />
    </Story>
  ),
});

export const hiddenInput = story({
  title,
  name: 'HiddenInputForTesting',
  controls: { value: text('2030-01-31 12:00') },
  // The value comes from the text control, so editing that control is how this story hands the
  // input another value.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <HiddenInputForTesting value={controls.value} testID="hidden" />
    </Story>
  ),
});
