import { memo, useCallback, useState } from 'react';
import { ErrorScreen, IconKeys, NoDataAvailable, OldTimes, Spinner } from '@/designSystem';
import { LoadButton } from '@/features/RoutePlanner/components/LoadButton';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useAppDispatch } from '@/store/hooks';
import { useBoard } from '../hooks/useBoard';
import type { Dac, LinkedStart, Station, StationBoardEntry } from '../records';
import { getLinkedStart } from '../rules/board';
import { fetchTrainDetails } from '../state/actions';
import { BoardHeader } from './BoardHeader';
import { StartTimePanel } from './StartTimePanel';
import { TrainList } from './TrainList';

type BoardProps = { dac: Dac; board: ReturnType<typeof useBoard> };

/** What stands under the header: always exactly one truth about the board. */
function Trains({ dac, board }: BoardProps) {
  const { trains, inSight, startTime, pending, hasFailed, retry, showLater } = board;
  const dispatch = useAppDispatch();
  const openTrain = useCallback(
    (trainData: StationBoardEntry) => dispatch(fetchTrainDetails({ trainData })),
    [dispatch],
  );

  if (trains.length === 0 && pending === 'start') return <Spinner />;
  if (trains.length === 0 && hasFailed) {
    return (
      <ErrorScreen
        message={translate('stations.errors.stationDetailFetch')}
        showRefetchButton
        onPress={retry}
      />
    );
  }
  return (
    <TrainList
      dac={dac}
      trains={trains}
      inSight={inSight}
      startTime={startTime}
      onOpen={openTrain}
      empty={pending ? null : <NoDataAvailable text={translate('stationsSearch.noResult')} />}
      footer={
        <LoadButton
          text={translate('routeplanner.laterTrips')}
          icon={IconKeys.ARROW_DOWN}
          isLoading={pending === 'laterPage'}
          disabled={pending === 'start'}
          onPress={showLater}
          testID="routeplanner.trips.btnFetchLater"
        />
      }
    />
  );
}

type Props = LinkedStart & { dac: Dac; station: Station };

/** The trains that leave a station, or arrive there, from a time of the traveller's choice. */
export const StationBoard = memo(({ dac, station, ...linked }: Props) => {
  const [openedAt] = useState(Date.now);
  const [firstStart] = useState(() => getLinkedStart(linked, openedAt));
  const [isPicking, setPicking] = useState(false);
  const board = useBoard(dac, station.extId, firstStart, openedAt);
  useResultsAnnouncement(board.answer);
  return (
    <>
      <BoardHeader
        dac={dac}
        startTime={board.startTime}
        isRefreshing={board.pending === 'start' && board.trains.length > 0}
        onPickTime={() => setPicking(true)}
        onRefresh={board.refresh}
      />
      {board.isOld && <OldTimes heardAt={board.heardAt} />}
      <Trains dac={dac} board={board} />
      <StartTimePanel
        isVisible={isPicking}
        startTime={board.startTime}
        onConfirm={board.startAt}
        onClose={() => setPicking(false)}
      />
    </>
  );
});
