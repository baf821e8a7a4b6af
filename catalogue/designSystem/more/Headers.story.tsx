/*
 * Shows the headers of the app: the current one in several layouts, one within a modal screen, the
 * legacy one, and the header-like rows of ListBlock. Texts are translated inside each Example and
 * not at module level, because CatalogueRoot loads the stories before the texts of a language are
 * ready. Presses go to action, so they change nothing on the page.
 */
import { View } from 'react-native';
import {
  Header,
  HeaderBackButton,
  HeaderCloseButton,
  HeaderDeleteButton,
  OptionsHeader,
  OptionsModalScreen,
  useTheme,
} from '@/designSystem';
import { HeaderRightButton, LegacyHeader, LegacyHeaderBackButton } from '@/designSystem/headers/LegacyHeader';
import { ListBlock } from '@/designSystem/headers/ListBlock';
import { translate } from '@/i18n/translate';
import { action, flag, Story, story, UseCase } from '../../storyKit';

const title = 'Design System/Headers';

export const headers = story({
  title,
  name: 'Header variants',
  // Three layouts of the same component: a button on both sides, one on the right alone, and a
  // back button with text on the right. Buttons that hold an icon get a translated label, as they
  // have no text to be read aloud. The last layout is the inactive one because it passes
  // textRightButton without onPressRightButton.
  Example: ({ story }) => (
    <Story story={story}>
      <UseCase title="Back and close">
        <Header
          leftButtonContent={<HeaderBackButton />}
          onPressLeftButton={action('left')}
          leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
          textTitle={translate('settings.about.accessibilityDeclaration')}
          rightButtonContent={<HeaderCloseButton />}
          onPressRightButton={action('right')}
          rightButtonA11y={{ accessibilityLabel: translate('global.buttons.close') }}
        />
      </UseCase>
      <UseCase title="Delete">
        <Header
          textTitle={translate('settings.travelSettingsTitle')}
          rightButtonContent={<HeaderDeleteButton />}
          onPressRightButton={action('right')}
          rightButtonA11y={{ accessibilityLabel: translate('global.delete') }}
        />
      </UseCase>
      <UseCase title="Text on the right, inactive">
        <Header
          leftButtonContent={<HeaderBackButton />}
          onPressLeftButton={action('left')}
          leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
          textTitle={translate('settings.travelSettingsTitle')}
          textRightButton={translate('global.buttons.edit')}
        />
      </UseCase>
    </Story>
  ),
});

export const optionsModalScreen = story({
  title,
  name: 'OptionsModalScreen',
  // A whole screen with its own title, back and submit callbacks, so it is drawn without the Story
  // frame. The child is an OptionsHeader with a subtitle, the form that the plain OptionsHeader
  // story leaves out.
  Example: () => (
    <OptionsModalScreen
      title={translate('routeplanner.optionsModal.title')}
      onBack={action('onBack')}
      onSubmit={action('onSubmit')}
    >
      <View style={{ paddingVertical: 16 }}>
        <OptionsHeader
          title={translate('routeplanner.optionsModal.trainJourneys')}
          subTitle={translate('routeplanner.optionsModal.trainJourneysSubtitle')}
        />
      </View>
    </OptionsModalScreen>
  ),
});

export const legacyHeader = story({
  title,
  name: 'LegacyHeader',
  // The legacy header is put on the navigation colour of the theme. That colour comes from a hook,
  // so it is read during drawing and follows a change of theme. The button texts are passed to the
  // content components, not to the header.
  Example: ({ story }) => (
    <Story story={story}>
      <View style={{ backgroundColor: useTheme().colors.top_navigation_ui_01 }}>
        <LegacyHeader
          leftButtonContent={<LegacyHeaderBackButton text={translate('global.buttons.back')} />}
          onPressLeftButton={action('left')}
          textTitle={translate('settings.travelSettingsTitle')}
          rightButtonContent={<HeaderRightButton text={translate('global.buttons.edit')} />}
          onPressRightButton={action('right')}
        />
      </View>
    </Story>
  ),
});

/**
 * Edit mode is the one thing that can be switched here; the items themselves are fixed.
 */
export const listBlock = story({
  title,
  name: 'ListBlock',
  controls: { isEditMode: flag(false) },
  // Two translated names are turned into items, and each name serves as both id and title, so the
  // two must differ in every language. The items are built anew on each drawing with checked set
  // to false. Since onCheckedChange goes to action and is not stored, an item stays unchecked
  // whatever is pressed.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <ListBlock
        isEditMode={controls.isEditMode}
        items={[translate('global.bottomNavigation.home'), translate('settings.favoritePlaces')].map(
          (name) => ({
            type: 'location',
            id: name,
            location: null,
            title: name,
            description: translate('settings.favoriteLocationsSubtext'),
            checked: false,
          }),
        )}
        onItemPress={action('onItemPress')}
        onLongPress={action('onLongPress')}
        onPressRemove={action('onPressRemove')}
        onCheckedChange={action('onCheckedChange')}
      />
    </Story>
  ),
});
