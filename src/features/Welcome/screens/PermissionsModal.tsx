import { useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, type TextInstance, View, type ViewInstance } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button } from '@/designSystem/buttons/Button';
import { useDialogFocus } from '@/designSystem/panels/useDialogFocus';
import { SwitchRow } from '@/designSystem/selection/SwitchRow';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { RefText } from '@/designSystem/typography/RefText';
import { H13, H14 } from '@/designSystem/typography/text';
import {
  toggleUserAnalyticsPermission,
  toggleUserPromoPermission,
} from '@/features/MyOrvel/state/profile/actions';
import { isOptInAnalytics, isOptInPromo } from '@/features/MyOrvel/state/profile/selectors';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useWindowSize } from '@/platform/device';
import { namedInBrowser, useFocusOnMount } from '@/services/accessibility';
import { requestLocationPermission, requestNotificationPermission } from '@/services/permissions';
import { setLocationStatus, setNotificationsStatus, togglePermissionsModalShowed } from '@/store/app/actions';
import { getLocationStatus, getNotificationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { PermissionSection } from '../components/PermissionSection';
import { usePermissionSwitch } from '../hooks/usePermissionSwitch';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    card: {
      flexShrink: 1,
      borderRadius: 16,
      overflow: 'hidden',
      backgroundColor: colors.ui_02,
    },
    questions: { padding: spacing['spacing-05'] },
    introduction: { marginTop: spacing['spacing-02'], color: colors.text_02 },
    footer: {
      gap: spacing['spacing-04'],
      padding: spacing['spacing-05'],
      borderTopWidth: StyleSheet.hairlineWidth,
      borderColor: colors.cell_separator_01,
    },
    button: { marginBottom: 0 },
  });

/** Asks at the first start what the app may do. */
export const PermissionsModal = withTheme(
  createStyles,
  ({ navigation, styles, theme }: ScreenProps & Themed<typeof createStyles>) => {
    const dispatch = useAppDispatch();
    const { text_01, text_02 } = theme.colors;
    const window = useWindowSize();
    const card = useRef<ViewInstance>(null);
    const title = useRef<TextInstance>(null);
    useDialogFocus(card);
    useFocusOnMount(title);

    const notificationStatus = useAppSelector(getNotificationStatus);
    const notifications = usePermissionSwitch({
      title: translate('permissionsModal.notificationsTitle'),
      status: notificationStatus,
      request: requestNotificationPermission,
      store: setNotificationsStatus,
    });
    const location = usePermissionSwitch({
      title: translate('permissionsModal.locationTitle'),
      status: useAppSelector(getLocationStatus),
      request: requestLocationPermission,
      store: setLocationStatus,
    });
    const isPromoOn = useAppSelector(isOptInPromo);
    const isAnalyticsOn = useAppSelector(isOptInAnalytics);

    const askForNotifications = useEffectEvent(notifications.ask);
    useEffect(() => {
      if (notificationStatus === 'denied') askForNotifications();
    }, [notificationStatus]);

    const leave = () => {
      dispatch(togglePermissionsModalShowed(true));
      navigation.navigate('App');
    };

    return (
      <SafeAreaView style={styles.screen} accessibilityViewIsModal>
        <View
          ref={card}
          {...namedInBrowser('dialog', translate('permissionsModal.modalTitle'))}
          aria-modal
          style={[
            styles.card,
            { width: window.width - spacing['spacing-09'], maxHeight: window.height - spacing['spacing-09'] },
          ]}
        >
          <ScrollView contentContainerStyle={styles.questions} bounces={false}>
            <RefText
              ref={title}
              variant="H20"
              fontFamily={fonts.bold}
              color={text_01}
              accessibilityRole="header"
            >
              {translate('permissionsModal.modalTitle')}
            </RefText>
            <H14 style={styles.introduction}>{translate('permissionsModal.modalText')}</H14>

            {notificationStatus !== 'unavailable' && (
              <PermissionSection title={notifications.title}>
                <SwitchRow
                  text={translate('permissionsModal.notificationsText')}
                  isOn={notifications.isOn}
                  onChange={notifications.change}
                />
                {notificationStatus === 'granted' && (
                  <SwitchRow
                    text={translate('permissionsModal.notificationsTextCommercial')}
                    isOn={isPromoOn}
                    onChange={(isOn) => dispatch(toggleUserPromoPermission({ isOptInPromo: isOn }))}
                  />
                )}
              </PermissionSection>
            )}
            <PermissionSection title={location.title}>
              <SwitchRow
                text={translate('permissionsModal.locationText')}
                isOn={location.isOn}
                onChange={location.change}
              />
            </PermissionSection>
            <PermissionSection title={translate('permissionsModal.analyticsTitle')}>
              <SwitchRow
                text={translate('permissionsModal.analyticsText')}
                isOn={isAnalyticsOn}
                onChange={(isOn) =>
                  dispatch(
                    toggleUserAnalyticsPermission({ isOptInAnalytics: isOn, requestValidation: false }),
                  )
                }
              />
            </PermissionSection>
          </ScrollView>
          <View style={styles.footer}>
            <H13 color={text_02}>{translate('permissionsModal.modalInfoText')}</H13>
            <Button
              type="primary"
              text={translate('permissionsModal.continueButton')}
              style={styles.button}
              testID="onboarding.btnSubmit"
              onPress={leave}
            />
          </View>
        </View>
      </SafeAreaView>
    );
  },
);
