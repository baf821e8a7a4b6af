/*
 * Shows the date, date-time, single-choice and calendar pickers, each holding its chosen value in
 * local state. A picker reports a choice through its callback, the state changes, and the new
 * value returns as a prop. The stories with limits take them from one moment that is fixed when
 * the Example mounts.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { Button, H17, useTheme } from '@/designSystem';
import { CalendarPicker } from '@/designSystem/pickers/CalendarPicker';
import { DatePicker } from '@/designSystem/pickers/DatePicker';
import { PlatformDateTimePicker } from '@/designSystem/pickers/PlatformDateTimePicker';
import { PlatformSinglePicker } from '@/designSystem/pickers/PlatformSinglePicker';
import { SUPPORTED_LANGUAGES } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { flag, Inset, Story, story, useControlled } from '../../storyKit';

const title = 'Design System/Pickers';

export const datePicker = story({
  title,
  name: 'DatePicker',
  Example: ({ story }) => {
    // dayjs is passed uncalled, as an initializer: React runs it once, on mounting, which gives
    // the current moment. Calling it in the body instead would move minDate and maxDate on each
    // render.
    const [today] = useState(dayjs);
    const [date, setDate] = useState(() => today.toDate());
    return (
      <Story story={story}>
        <Inset>
          <DatePicker
            date={date}
            minDate={today}
            maxDate={today.add(2, 'month')}
            onChange={setDate}
            accessibilityLabel={translate('tickets.departureDateTitle')}
            component={<H17 color={useTheme().colors.text_01}>{dayjs(date).format('D MMMM YYYY')}</H17>}
          />
        </Inset>
      </Story>
    );
  },
});

export const dateTimePicker = story({
  title,
  name: 'PlatformDateTimePicker',
  Example: ({ story }) => {
    // The function form creates the Date on the first render only; later values come from the
    // picker through setDate.
    const [date, setDate] = useState(() => new Date());
    return (
      <Story story={story}>
        <Inset>
          <PlatformDateTimePicker date={date} onDateChange={setDate} />
          <H17 color={useTheme().colors.text_01}>{dayjs(date).format('D MMMM YYYY HH:mm')}</H17>
        </Inset>
      </Story>
    );
  },
});

export const singlePicker = story({
  title,
  name: 'PlatformSinglePicker',
  controls: { visible: flag(false) },
  Example: ({ controls, story }) => {
    const [isVisible, setVisible] = useControlled(controls.visible);
    // The list is rebuilt on each render, so the labels are translated again then, while the state
    // below keeps the item object it was given.
    const items = SUPPORTED_LANGUAGES.map((value) => ({
      value,
      label: translate(`settings.languages.${value}`),
    }));
    // Indexing or find may give undefined, so the state allows it and the button falls back to an
    // empty text.
    const [language, setLanguage] = useState(items[0]);
    return (
      <Story story={story}>
        <Inset>
          <Button type="primary" text={language?.label ?? ''} onPress={() => setVisible(true)} />
          <PlatformSinglePicker
            title={translate('settings.language')}
            items={items}
            selectedItem={language}
            visible={isVisible}
            onCancel={() => setVisible(false)}
            onSelect={(chosen) => {
              // The picker hands back the chosen value, not the item, so the item is looked up
              // again by value. The picker is hidden here too, since visible depends on this state
              // alone.
              setVisible(false);
              setLanguage(items.find(({ value }) => value === chosen));
            }}
          />
        </Inset>
      </Story>
    );
  },
});

export const calendarPicker = story({
  title,
  name: 'CalendarPicker',
  controls: { 'with ranges': flag(true) },
  Example: ({ controls, story }) => {
    const [today] = useState(dayjs);
    // The starting day is the same object as today, so the calendar opens on a day that lies
    // within the limits and in the first range.
    const [day, setDay] = useState(today);
    // If today is 10 March, the limits are 7 March and 19 April, and the ranges run from 10 to 15
    // March and from 20 to 30 March. With the control off, enabledDates is undefined and only the
    // limits are passed.
    return (
      <Story story={story}>
        <View style={{ alignItems: 'center' }}>
          <CalendarPicker
            currentDate={day}
            minDate={today.subtract(3, 'day')}
            maxDate={today.add(40, 'day')}
            enabledDates={
              controls['with ranges']
                ? [
                    [today.toDate(), today.add(5, 'day').toDate()],
                    [today.add(10, 'day').toDate(), today.add(20, 'day').toDate()],
                  ]
                : undefined
            }
            onChange={setDay}
          />
        </View>
      </Story>
    );
  },
});
