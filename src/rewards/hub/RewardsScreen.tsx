import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useMe } from '@/services/people/me';
import { IconButton } from '@/shell/controls/IconButton';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { Page } from '@/shell/layout/Page';
import { useTheme } from '@/shell/theme/useTheme';
import { MAX_XP, rewardState } from '../rewardState';
import { DailyStreak } from './DailyStreak';
import { MissionsBanner } from './MissionsBanner';
import { NextFrames } from './NextFrames';
import { RewardActions } from './RewardActions';
import { RewardHero } from './RewardHero';

export function RewardsScreen() {
  const load = useMe();
  return (
    <Page title="Recompensas" end={<HeaderEnd />} scrolls>
      <WhenLoaded load={load}>
        {(me) => {
          const { level, xp, coins, streak } = rewardState(me);
          return (
            <>
              <RewardHero level={level} xp={xp} maxXp={MAX_XP} coins={coins} />
              <RewardActions />
              <DailyStreak streak={streak} />
              <NextFrames />
              <MissionsBanner />
            </>
          );
        }}
      </WhenLoaded>
    </Page>
  );
}

function HeaderEnd() {
  const router = useRouter();
  const { theme } = useTheme();
  return (
    <>
      {/* The bell leads nowhere, so keyboards and screen readers aren't stopped at it. */}
      <View aria-hidden style={styles.bell}>
        <Icon name="notifications-outline" size={22} color={theme.text} />
        <View style={[styles.dot, { backgroundColor: theme.primary }]} />
      </View>
      <IconButton icon="cart-outline" label="Tienda" onPress={() => router.push('/rewards/shop')} filled />
    </>
  );
}

const styles = StyleSheet.create({
  bell: { padding: 9 },
  dot: { position: 'absolute', top: 8, right: 9, width: 8, height: 8, borderRadius: 4 },
});
