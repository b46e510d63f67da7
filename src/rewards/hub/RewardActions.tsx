import gift from '@assets/rewards/daily_gift.png';
import frames from '@assets/rewards/frames.png';
import missions from '@assets/rewards/missions.png';
import shop from '@assets/rewards/shop.png';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Art } from '../kit/Art';
import { useCardStyle } from '../kit/Card';
import { SectionHeading } from '../kit/SectionHeading';

const TILES = [
  { picture: missions, titleKey: 'missions', subtitleKey: 'complete_tasks', route: '/rewards/missions' },
  { picture: gift, titleKey: 'daily_gift', subtitleKey: 'claim_rewards', route: '/rewards/daily-gift' },
  { picture: frames, titleKey: 'frames', subtitleKey: 'customize_profile', route: '/frames' },
  { picture: shop, titleKey: 'shop', subtitleKey: 'use_your_coins', route: '/rewards/shop' },
] as const;

export function RewardActions() {
  const t = useKeyedText();
  const router = useRouter();
  const { theme } = useTheme();
  const card = useCardStyle();
  return (
    <View style={styles.section}>
      <SectionHeading title={asWritten(t('explore_and_earn'))} />
      <View style={styles.tiles}>
        {TILES.map(({ picture, titleKey, subtitleKey, route }) => (
          <Tap
            key={route}
            label={`${t(titleKey)} ${t(subtitleKey)}`}
            namedByContent
            onPress={() => router.push(route)}
            style={[card, styles.tile]}
          >
            <Art source={picture} size={56} />
            <AppText variant="caption" weight="bold" centered style={styles.text}>
              {t(titleKey)}
            </AppText>
            <AppText variant="tiny" color="secondaryText" centered style={[styles.text, styles.subtitle]}>
              {t(subtitleKey)}
            </AppText>
            <View style={[styles.arrow, { backgroundColor: theme.accentTint }]}>
              <Icon name="arrow-forward" size={14} color={theme.accent} />
            </View>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  tiles: { flexDirection: 'row', gap: 6 },
  tile: { flex: 1, alignItems: 'center', gap: 3, paddingVertical: 10, paddingHorizontal: 2 },
  text: { alignSelf: 'stretch' },
  subtitle: { flexGrow: 1 },
  arrow: { marginTop: 3, padding: 5, borderRadius: 12 },
});
