import { TravelAlert } from '@/features/TravelAlerts/components/TravelAlert';
import { at, leg, station, tripOf } from '../examples/trips';
import { action, number, Story, story } from '../storyKit';

const trip = tripOf([
  leg('1834', station('Quelmar', { time: at('08:00') }), station('Zevrany', { time: at('09:12') })),
]);

export const travelAlert = story({
  title: 'Features/TravelAlerts/Components',
  name: 'TravelAlert',
  controls: { messageCount: number(1) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TravelAlert {...controls} trip={trip} onTripSelect={action('onTripSelect')} />
    </Story>
  ),
});
