/*
 * Shows the components that tell a user about loading, missing data, lost connection and messages,
 * together with labels and lines. Most of the stories turn controls directly into props. The one
 * for withOfflineScreen also has to set up the network state before it mounts the wrapped screen.
 * Full-screen components are rendered without the Story wrapper.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  colors,
  Icon,
  Line,
  labelColors,
  MessageBox,
  NoDataAvailable,
  OfflineScreen,
  OrvelLoader,
  Spinner,
  SpinningView,
  TagLabel,
  useTheme,
  withOfflineScreen,
} from '@/designSystem';
import { translate } from '@/i18n/translate';
import { action, choice, colour, flag, Inset, Story, story, text, useNetwork } from '../../storyKit';

const title = 'Design System/Status';

export const spinner = story({
  title,
  name: 'Spinner',
  controls: { size: choice(['large', 'small'], 'large'), 'with text': flag(true) },
  // The text is a yes-or-no control, so it is turned into either a translated string or undefined,
  // which leaves the spinner without loadingText.
  Example: ({ controls }) => (
    <Spinner
      size={controls.size}
      loadingText={controls['with text'] ? translate('tickets.isLoadingLocation') : undefined}
    />
  ),
});

export const loader = story({
  title,
  name: 'OrvelLoader',
  // The first loader uses its defaults, and the second sets its own width and color, so the two
  // can be compared on the same background.
  Example: () => (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 40,
        backgroundColor: useTheme().colors.operation_ui_01,
      }}
    >
      <OrvelLoader />
      <OrvelLoader width="60%" color={useTheme().colors.link_inverse_disabled_01} />
    </View>
  ),
});

export const spinningView = story({
  title,
  name: 'SpinningView',
  controls: { isAnimated: flag(true) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <View style={{ alignItems: 'center' }}>
        <SpinningView isAnimated={controls.isAnimated}>
          <Icon name="RELOAD" flat color={useTheme().colors.primary_01} />
        </SpinningView>
      </View>
    </Story>
  ),
});

export const noDataAvailable = story({
  title,
  name: 'NoDataAvailable',
  Example: () => <NoDataAvailable text={translate('tickets.emptyTicketsListDescription')} />,
});

export const offlineScreen = story({ title, name: 'OfflineScreen', Example: () => <OfflineScreen /> });

/**
 * Wrapped once at module level to keep the component type the same. Wrapping it inside the Example
 * would make a new type on each render, and React would then unmount the screen and lose its
 * state.
 */
const ScreenOrOffline = withOfflineScreen(() => <NoDataAvailable text="The screen" />);

export const withOffline = story({
  title,
  name: 'withOfflineScreen',
  controls: { isConnected: flag(false) },
  Example: ({ controls: { isConnected } }) => {
    // The control is handed to useNetwork, and the screen is held back until this result is
    // truthy, so it doesn't mount before then.
    const isKnown = useNetwork(isConnected);
    const [isOpen, setOpen] = useState(false);
    // Setting state during rendering makes React render again at once, and the isOpen check stops
    // that from looping. Nothing sets it back to false, so the screen stays mounted when
    // isConnected is switched later, and can respond to the change as a reconnection.
    if (isKnown && !isOpen) setOpen(true);
    return isOpen ? <ScreenOrOffline onNetworkReconnect={action('onNetworkReconnect')} /> : null;
  },
});

export const messageBox = story({
  title,
  name: 'MessageBox',
  // The list starts with undefined to show the box without a type as well. React needs a key for
  // that one too, hence 'none'.
  Example: ({ story }) => (
    <Story story={story}>
      {([undefined, 'info', 'warning', 'error'] as const).map((type) => (
        <MessageBox
          key={type ?? 'none'}
          type={type}
          title={translate('travelAlerts.tripInPast.title')}
          description={translate('travelAlerts.tripInPast.description')}
          btnText={translate('routeplanner.changeOptions')}
          onPress={action('onPress')}
        />
      ))}
    </Story>
  ),
});

export const tagLabel = story({
  title,
  name: 'TagLabel',
  controls: { text: text(''), backgroundColor: colour(labelColors.promotion), textColor: colour('white') },
  // The spread comes first and text after it, so an empty text control gives way to the translated
  // label while both colors still come from the controls.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Inset>
        <View style={{ flexDirection: 'row' }}>
          <TagLabel {...controls} text={controls.text || translate('tickets.pellarFeeIncluded')} />
        </View>
      </Inset>
    </Story>
  ),
});

export const line = story({
  title,
  name: 'Line',
  controls: { color: colour(colors.trainColor) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Inset>
        <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
          <Icon name="WALK" />
          <Icon name="TRAIN-WHITE" />
          <Icon name="BUS" />
        </View>
        <Line color={controls.color} />
      </Inset>
    </Story>
  ),
});
