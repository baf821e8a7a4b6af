import { StationRow } from '@/features/Stations/components/StationRow';
import { listedStation } from '../examples/boards';
import { Story, story } from '../storyKit';

export const stationRow = story({
  title: 'Features/Stations/Components',
  name: 'Station Row',
  Example: ({ story }) => (
    <Story story={story}>
      <StationRow
        station={{ ...listedStation('Quelmarmoorwegwindmühlendammwasserwerkplatz'), distance: 1200 }}
        showsDistance
        onOpen={() => {}}
      />
    </Story>
  ),
});
