import { UserInfo } from '@/features/MyOrvel/components/account/UserInfo';
import { ConfirmationTemplate } from '@/features/MyOrvel/components/confirmation/ConfirmationTemplate';
import { ContactSupportText } from '@/features/MyOrvel/components/confirmation/ContactSupportText';
import { DidNotReceiveActivationMailText } from '@/features/MyOrvel/components/confirmation/DidNotReceiveActivationMailText';
import { accountActivation } from '@/features/MyOrvel/components/confirmation/pictures';
import { AppInformationListBlock } from '@/features/MyOrvel/components/help/AppInformationListBlock';
import { SupportListBlock } from '@/features/MyOrvel/components/help/HelpListItem';
import { ListBlock } from '@/features/MyOrvel/components/overview/OverviewListBlock';
import { SettingsListBlock } from '@/features/MyOrvel/components/settings/SettingsListBlock';
import { getListItems } from '@/features/MyOrvel/rules/overview';
import { getSettingsItems } from '@/features/MyOrvel/rules/settings';
import { getAppInformationItems } from '@/features/MyOrvel/screens/help/MyOrvelAppInformation';
import { getSupportItems } from '@/features/MyOrvel/screens/help/MyOrvelSupport';
import { AnalyticsPage } from '@/features/MyOrvel/screens/settings/MyOrvelAnalytics';
import { LanguagePage } from '@/features/MyOrvel/screens/settings/MyOrvelLanguage';
import { NotificationsPage } from '@/features/MyOrvel/screens/settings/MyOrvelNotifications';
import { AccessibilityContainer } from '@/features/MyOrvel/screens/settings/unlistedPages';
import { travellers } from '../../sandbox/profile/travellers';
import { alertOn, flag, Screen, Story, storiesOf, story, TryIt, text } from '../storyKit';

const title = 'Features/MyOrvel/Components';

export const pages = storiesOf({
  title,
  examples: { AccesibilityPage: AccessibilityContainer, LanguagePage, NotificationsPage },
  Drawing: ({ example, story }) => (
    <Story story={story}>
      <Screen screen={example} />
    </Story>
  ),
});

export const userInfo = story({
  title,
  name: 'AccountUserInfo',
  controls: { isContactAllowed: flag(true), isPromoAllowed: flag(true), isStudyAllowed: flag(true) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <UserInfo
        user={{ ...travellers.withOneCard, ...controls }}
        language="en"
        handleChangePassword={alertOn('Change Password')}
      />
    </Story>
  ),
});

export const analyticsPage = story({
  title,
  name: 'AnalyticsPage',
  controls: { 'Is Opt in analytics': flag(true) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <AnalyticsPage
        isShared={controls['Is Opt in analytics']}
        onChange={alertOn('Toggling analytics permission')}
      />
    </Story>
  ),
});

export const appInformation = story({
  title,
  name: 'AppInformationListBlock',
  Example: ({ story }) => (
    <Story story={story}>
      <AppInformationListBlock items={getAppInformationItems('en')} />
    </Story>
  ),
});

const sentence = 'The quick brown fox jumps over the lazy dog.';

export const confirmation = story({
  title,
  name: 'ConfirmationTemplate',
  controls: {
    Title: text('Great!'),
    Body: text(sentence),
    bodyPersonalInfo: text(travellers.withOneCard.email),
    bodyAfterPersonalInfo: text(sentence),
    'Button Text': text('Press Me!'),
  },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <ConfirmationTemplate
        image={accountActivation}
        title={controls.Title}
        body={controls.Body}
        bodyPersonalInfo={controls.bodyPersonalInfo}
        bodyAfterPersonalInfo={controls.bodyAfterPersonalInfo}
        buttonText={controls['Button Text']}
        buttonAction={alertOn('Pressed the main button.')}
        bottomBodyComponent={<ContactSupportText language="en" />}
        bottomScreenComponent={
          <DidNotReceiveActivationMailText onPressResendMail={alertOn('Resend email pressed.')} />
        }
      />
    </Story>
  ),
});

export const overviewList = story({
  title,
  name: 'OverviewListBlock',
  Example: ({ story }) => (
    <Story story={story}>
      <ListBlock
        listItems={getListItems({
          canRedeemVouchers: true,
          numberOfUnreadMessage: 0,
          onPressPromotions: alertOn('Navigate to Promotions'),
          onPressAbout: alertOn('Navigate to About'),
          onPressSettings: alertOn('Navigate to Settings'),
          onPressSupport: alertOn('Navigate to Support'),
          onPressExchangeVoucher: () => {},
        })}
      />
    </Story>
  ),
});

export const settingsList = story({
  title,
  name: 'SettingsListBlock',
  controls: { 'Is Updating Location Permission': flag(true) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <SettingsListBlock
          items={getSettingsItems({
            location: 'granted',
            isUpdatingLocationPermission: controls['Is Updating Location Permission'],
            canOpenSettings: true,
            onPressLocations: alertOn('Pressed locations'),
            onPressNotifications: alertOn('Navigate to Notifications'),
            onPressLanguage: alertOn('Navigate to Language'),
            onPressAnalytics: alertOn('Navigate to Analytics'),
          })}
        />
      </TryIt>
    </Story>
  ),
});

export const supportList = story({
  title,
  name: 'SupportListBlock',
  Example: ({ story }) => (
    <Story story={story}>
      <SupportListBlock
        items={getSupportItems({
          language: 'en',
          onPressTutorial: alertOn('On pressed tutorial'),
          onPressContactUs: alertOn('Navigate to Contact Us'),
        })}
      />
    </Story>
  ),
});
