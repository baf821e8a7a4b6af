/*
 * Shows buttons in surroundings that affect them: on the brand colour, floating over a list,
 * without a network, with limits on a value, and with a long text. State is kept where a control
 * or press must change what is drawn; other presses go to action. Hooks stand at the top of an
 * Example, or directly in its markup, and must run in the same order on each drawing.
 */
import { View } from 'react-native';
import { Button, FloatingButton, NetworkButton, Stepper, useTheme } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { sampleStations } from '@/designSystem/places/sampleStations';
import { translate } from '@/i18n/translate';
import {
  action,
  choice,
  flag,
  Inset,
  number,
  Story,
  story,
  text,
  UseCase,
  useControlled,
  useNetwork,
} from '../../storyKit';

const title = 'Design System/Buttons';

export const buttonsOnBrandColour = story({
  title,
  name: 'Button on the brand colour',
  controls: { disabled: flag(false) },
  // The type serves as key, as prop and as the name given to action, so a press tells which of the
  // four buttons it came from.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <View style={{ padding: 16, backgroundColor: useTheme().colors.operation_ui_01 }}>
        {(['primary', 'inverse', 'linkInverse', 'linkDisable'] as const).map((type) => (
          <Button
            key={type}
            type={type}
            text={translate('tickets.buyInternationalTrainTicket')}
            disabled={controls.disabled}
            onPress={action(type)}
          />
        ))}
      </View>
    </Story>
  ),
});

/**
 * The controls are named after the props type and hidden, because they are spread onto
 * FloatingButton unchanged.
 */
export const floatingButton = story({
  title,
  name: 'FloatingButton',
  controls: { type: choice(['primary', 'secondary'], 'primary'), hidden: flag(false) },
  // The box is 240 high and cuts off what is longer, so the station rows lie behind the button
  // without stretching the page. Rows are keyed by name, so the sample stations need different
  // names.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <View style={{ height: 240, overflow: 'hidden' }}>
        {sampleStations.map(({ name }) => (
          <LocationListItem key={name} iconName="STATION" title={name} onSelect={action('onSelect')} />
        ))}
        <FloatingButton {...controls} text={translate('tickets.viewBasket')} onPress={action('onPress')} />
      </View>
    </Story>
  ),
});

export const networkButton = story({
  title,
  name: 'NetworkButton',
  controls: { isConnected: flag(false) },
  Example: ({ controls: { isConnected }, story }) => {
    // Runs before the buttons are drawn and starts with false, so the story opens on the state
    // without a connection.
    useNetwork(isConnected);
    // Without "as const" the type would widen to string and no longer fit the prop. Both ways of
    // asking for a network get these same props, so they can be compared.
    const shared = {
      type: 'primary',
      text: translate('global.buttons.submit'),
      onPress: action('onPress'),
    } as const;
    return (
      <Story story={story}>
        <UseCase title="NetworkButton">
          <Inset>
            <NetworkButton {...shared} />
          </Inset>
        </UseCase>
        <UseCase title="Button with doesNetworkRequest">
          <Inset>
            <Button {...shared} doesNetworkRequest />
          </Inset>
        </UseCase>
      </Story>
    );
  },
});

export const stepper = story({
  title,
  name: 'Stepper',
  controls: {
    value: number(1),
    minValue: number(0),
    maxValue: number(3),
    stepValue: number(1),
    disabled: flag(false),
  },
  Example: ({ controls, story }) => {
    // The value is set after the spread, so the kept value wins over controls.value. Stepper's
    // callbacks are setValue itself: what Stepper passes becomes the new value, so it has to be
    // the total and not the step. With the defaults, going from 1 to 2 means passing 2.
    const [value, setValue] = useControlled(controls.value);
    return (
      <Story story={story}>
        <Inset>
          <Stepper
            {...controls}
            value={value}
            onIncrement={setValue}
            onDecrement={setValue}
            onIncrementDisabledPressed={action('onIncrementDisabledPressed')}
            onDecrementDisabledPressed={action('onDecrementDisabledPressed')}
            a11y={{
              increment: { accessibilityLabel: 'More', accessibilityHint: '' },
              decrement: { accessibilityLabel: 'Fewer', accessibilityHint: '' },
            }}
          />
        </Inset>
      </Story>
    );
  },
});

export const longText = story({
  title,
  name: 'Button with a long text',
  controls: { text: text('') },
  // While the control is empty, a translated sentence stands in; || is needed because ?? would
  // keep an empty string. The sentence is fetched here and not as the control's default, since
  // stories are loaded before the texts are.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Inset>
        <Button type="secondary" text={controls.text || translate('payments.deleteBannerAlertDescription')} />
      </Inset>
    </Story>
  ),
});
