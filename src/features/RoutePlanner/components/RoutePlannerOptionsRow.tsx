import { type Ref, useState } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { Icon } from '@/designSystem/icons/Icon';
import { IconKeys } from '@/designSystem/icons/IconKeys';
import { TintedImage } from '@/designSystem/icons/TintedImage';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H15 } from '@/designSystem/typography/text';
import { translate, withColon } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useTime } from '@/services/clock';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { readDate } from '@/utils/dates/date';
import { useTrips } from '../hooks/useTrips';
import { getDateTextRP, timeIsDifferentFromCurrentTime } from '../rules/days';
import { say } from '../rules/spoken/words';
import { resetRoutePlannerLimit, setRoutePlannerDate } from '../state/routeplanner/actions';
import { getAdjustedTime, getRPParams } from '../state/routeplanner/selectors';
import { getSearchedParams, getTripsCount } from '../state/trips/selectors';
import { type DateChoice, DateTimePickerRouteplanner } from './dateChoice/DateTimePickerRouteplanner';

type Props = {
  /** The button of the travel options. */
  onPress: () => void;
  /** The last search's trips stand elsewhere. Without trips below, a time that nobody chose is the present. */
  isForNextSearch?: boolean;
  timeButtonRef?: Ref<ViewInstance>;
  optionsButtonRef?: Ref<ViewInstance>;
  onDatePickerOpen?: () => void;
  onDatePickerClose?: () => void;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      borderBottomWidth: 1,
      borderBottomColor: colors.cell_separator_01,
      backgroundColor: colors.ui_01,
    },
    time: {
      flexShrink: 1,
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-03'],
      paddingLeft: spacing['spacing-05'],
      paddingVertical: spacing['spacing-02'],
    },
    text: { flexShrink: 1, color: colors.text_01 },
    options: { paddingHorizontal: spacing['spacing-05'], marginRight: 14, justifyContent: 'center' },
    pressed: { opacity: 0.6 },
  });

/** When to leave or to arrive, and the way to the travel options. */
export const RoutePlannerOptionsRow = withTheme(
  createStyles,
  (props: Props & Themed<typeof createStyles>) => {
    const { styles, theme } = props;
    const dispatch = useAppDispatch();
    const searchTrips = useTrips();
    const { date, searchForArrival } = useAppSelector(getRPParams);
    const searched = useAppSelector(getSearchedParams);
    const isForNextSearch = useAppSelector(getTripsCount) === 0 || props.isForNextSearch;
    const searchedDate = isForNextSearch ? null : searched.date;
    const isTimeChosen = useAppSelector(getAdjustedTime);
    const language = useAppSelector(getCurrentLanguage);
    const [offered, setOffered] = useState<DateChoice | null>(null);
    const now = useTime('minute');

    const openPicker = () => {
      triggerHaptic(HapticEvents.RP_OPEN_DATE_PICKER);
      // A time that nobody chose means now, however long ago it was stored.
      setOffered({ date: (isTimeChosen && date) || Date.now(), searchOnArrival: searchForArrival });
      props.onDatePickerOpen?.();
    };

    const closePicker = () => {
      if (offered) props.onDatePickerClose?.();
      setOffered(null);
    };

    const submit = (choice: DateChoice) => {
      eventTracking(Events.TimeFilter);
      dispatch(resetRoutePlannerLimit());
      // The minute may have passed while the panel was open.
      const isAsOffered = !isTimeChosen && readDate(choice.date).isSame(offered?.date, 'minute');
      const isChosen = !isAsOffered && timeIsDifferentFromCurrentTime(choice.date);
      dispatch(setRoutePlannerDate(choice.date, choice.searchOnArrival, isChosen));
      searchTrips(true);
    };

    const label = translate(searchForArrival ? 'routeplanner.arrival' : 'routeplanner.depart');
    // Each question brings the stored time to now, also one for later trains: the list still goes on from its own.
    const time = getDateTextRP(isTimeChosen ? date : searchedDate, now);
    return (
      <View style={styles.row}>
        <Pressable
          ref={props.timeButtonRef}
          style={({ pressed }) => [styles.time, pressed && styles.pressed]}
          onPress={openPicker}
          accessibilityRole="button"
          accessibilityLabel={`${label} ${time}`}
        >
          <H15 fontFamily={fonts.book} style={styles.text} maxFontSizeMultiplier={1.5}>
            {`${withColon(label)} `}
            <H15 fontFamily={fonts.medium} color={theme.colors.primary_01} maxFontSizeMultiplier={1.5}>
              {time}
            </H15>
          </H15>
          <Icon name={IconKeys.ARROW_DOWN} size={12} color={theme.colors.primary_01} flat />
        </Pressable>
        <Pressable
          ref={props.optionsButtonRef}
          style={({ pressed }) => [styles.options, pressed && styles.pressed]}
          onPress={props.onPress}
          accessibilityRole="button"
          accessibilityLabel={say('travelOptions')}
        >
          <TintedImage
            source={require('@/assets/icons/options.png')}
            size={24}
            color={theme.colors.primary_01}
          />
        </Pressable>
        <DateTimePickerRouteplanner
          data={offered}
          searchedDate={searchedDate}
          locale={language}
          onSubmit={submit}
          onCancel={closePicker}
        />
      </View>
    );
  },
);
