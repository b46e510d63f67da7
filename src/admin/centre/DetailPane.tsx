import { useIsFocused } from 'expo-router';
import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '@/shell/controls/IconButton';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';
import { LoadingState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import type { Changes } from '../changes';
import { KindPane } from '../panes/KindPane';
import { Gone } from '../parts/Gone';
import { Heading, Hint } from '../parts/texts';
import { shownDescription, shownTitle } from '../reviewItem';
import { useEntryDetail } from './useEntryDetail';
import type { Opened, ReviewCentre } from './useReviewCentre';

export function DetailPane({ opened, centre }: { opened: Opened; centre: ReviewCentre }) {
  useUiLanguage();
  const { busy, open, close, showError } = centre;
  const { loading, gone, item, messages } = useEntryDetail(opened, showError);
  const mutate: Changes['mutate'] = (change, ...rest) =>
    centre.mutate({ ...change, lastDecision: item.lastDecision }, ...rest);
  // A tapped push can open another page over this one, and then the button is that page's.
  useHardwareBack(close, useIsFocused());
  const scroller = useRef<ScrollViewInstance>(null);
  const scrollToEnd = () => scroller.current?.scrollToEnd({ animated: false });
  return (
    <Page scrolls scrollRef={scroller} contentStyle={styles.column}>
      <View style={styles.top}>
        <Heading variant="title" style={styles.title}>
          {shownTitle(item)}
        </Heading>
        <IconButton icon="close" label="Cerrar" filled onPress={close} />
      </View>
      {loading && <LoadingState />}
      {gone && <Gone kind={item.kind} />}
      {!loading && !gone && (
        <>
          {item.description !== '' && <AppText selectable>{shownDescription(item)}</AppText>}
          {item.email !== '' && <Hint selectable>{item.email}</Hint>}
          <KindPane key={opened.turn} {...{ item, messages, busy, mutate, open, scrollToEnd }} />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  top: { flexDirection: 'row', gap: 12 },
  title: { flex: 1, paddingTop: 6 },
});
