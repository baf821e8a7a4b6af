import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ErrorScreen, Spinner, useRefreshControl, useTheme } from '@/designSystem';
import { sayWindowIsBlocked } from '@/designSystem/alerts/sayWindowIsBlocked';
import { isPageInApp, WebPage } from '@/platform/webPage';
import type { WebPageHandle } from '@/platform/webPage/types';
import { readFields, readNumber } from '@/utils/read';
import { PaymentWindowNotice } from './PaymentWindowNotice';

type Props = {
  ref: Ref<WebPageHandle>;
  address: string;
  title: string;
  shouldLoad: (address: string) => boolean;
  onClosed: () => void;
  onRefresh: () => void;
};

function scrollTopIn(message: string): number | undefined {
  try {
    return readNumber(readFields(JSON.parse(message)).scrollTop);
  } catch {
    return undefined;
  }
}

/** The provider's page. A pull reloads it only while it says that it is at its top: else a pull scrolls it. */
export function PaymentPage({ onRefresh, ...page }: Props) {
  const backgroundColor = useTheme().colors.ui_01;
  const [isPullToRefreshEnabled, setPullToRefreshEnabled] = useState(false);
  const refreshControl = useRefreshControl({
    isRefreshing: false,
    isEnabled: isPullToRefreshEnabled,
    onRefresh,
  });

  const hear = (message: string) => {
    const scrollTop = scrollTopIn(message);
    if (scrollTop !== undefined) setPullToRefreshEnabled(scrollTop === 0);
  };

  const webPage = (
    <WebPage
      {...page}
      onMessage={hear}
      onBlocked={sayWindowIsBlocked}
      loadingMark={
        <View style={[styles.cover, { backgroundColor }]}>
          <Spinner />
        </View>
      }
      failureMark={(beginAnew) => (
        <View style={[styles.cover, { backgroundColor }]}>
          <ErrorScreen showRefetchButton onPress={beginAnew} />
        </View>
      )}
      standIn={(open) => <PaymentWindowNotice onOpen={open} />}
    />
  );
  if (!isPageInApp) return webPage;
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      scrollEnabled={isPullToRefreshEnabled}
      refreshControl={refreshControl}
    >
      {webPage}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, cover: { position: 'absolute', inset: 0 } });
