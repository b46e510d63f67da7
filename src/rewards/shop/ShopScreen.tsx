/*
 * Puts the shop together: the balance in the header, tiles that name the goods, then frames,
 * badges and loot boxes. One load of the user's record supplies them, and `rewardState` turns it
 * into the state that the sections share, so their balances and buttons agree.
 */
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useMe } from '@/services/people/me';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { Card } from '../kit/Card';
import { CentredHeader } from '../kit/CentredHeader';
import { CoinAmount } from '../kit/CoinAmount';
import { rewardState } from '../rewardState';
import { BadgeSection } from './BadgeSection';
import { FrameSection } from './FrameSection';
import { LootBoxSection } from './LootBoxSection';
import { ShopTabs } from './ShopTabs';

export function ShopScreen() {
  const load = useMe();
  // Read outside `WhenLoaded` because the header stands outside it as well. Until the load is
  // ready the balance is undefined, whereas a loaded record without coins gives 0.
  const coins = load.state === 'ready' ? rewardState(load.value).coins : undefined;
  return (
    <Page header={<ShopHeader coins={coins} />} scrolls contentStyle={styles.column}>
      <ShopTabs />
      <WhenLoaded load={load}>
        {(me) => {
          // Also takes a missing record, which counts as level 1 with 0 coins.
          const state = rewardState(me);
          return (
            <View style={styles.sections}>
              <FrameSection state={state} />
              <BadgeSection state={state} />
              <LootBoxSection coins={state.coins} />
            </View>
          );
        }}
      </WhenLoaded>
    </Page>
  );
}

/** The balance is left out until it is known. */
function ShopHeader({ coins }: { coins: number | undefined }) {
  const t = useKeyedText();
  // Compares with undefined because a balance of 0 is falsy and would otherwise be left out.
  const balance = coins !== undefined && (
    <Card testID="balance" style={styles.balance}>
      <CoinAmount amount={coins} coinSize={24} variant="callout" />
    </Card>
  );
  return <CentredHeader title={asWritten(t('shop'))} end={balance} />;
}

const styles = StyleSheet.create({
  column: { paddingTop: 8 },
  sections: { gap: 18 },
  balance: { paddingVertical: 7, paddingLeft: 8, paddingRight: 12 },
});
