import coinPicture from '@assets/rewards/reward_coin.png';
import shield from '@assets/rewards/reward_level.png';
import xpPicture from '@assets/rewards/reward_xp.png';
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { AppText } from '@/shell/text/AppText';
import { formatCoins } from '../formatCoins';
import { Art } from '../kit/Art';
import { ProgressBar } from '../kit/ProgressBar';
import { ON_SKY_GOLD, ON_SKY_SOFT, SKY_TILE, StarryCard } from '../kit/StarryCard';

const TRACK = 'rgba(12, 2, 40, 0.6)';

interface RewardHeroProps {
  level: number;
  xp: number;
  maxXp: number;
  coins: number;
}

export function RewardHero({ level, xp, maxXp, coins }: RewardHeroProps) {
  const t = useKeyedText();
  return (
    <StarryCard style={styles.hero}>
      <View>
        <Art source={shield} size={96} />
        <View accessible testID="level" style={styles.level}>
          <AppText variant="tiny" weight="bold" color="onFill" maxFontSizeMultiplier={1.1}>
            {t('level')}
          </AppText>
          <AppText variant="title" weight="heavy" color="onFill" maxFontSizeMultiplier={1.1}>
            {level}
          </AppText>
        </View>
      </View>
      <View style={styles.middle}>
        <AppText variant="heading" weight="heavy" color="onFill">
          {t('keep_it_up')}
        </AppText>
        <AppText variant="caption" style={styles.soft}>
          {t('next_level_message')}
        </AppText>
        <AppText variant="caption" weight="bold" style={styles.xp}>{`${xp} / ${maxXp} XP`}</AppText>
        <ProgressBar label={t('current_xp')} value={xp} max={maxXp} track={TRACK} />
      </View>
      <View style={styles.figures}>
        <Figure picture={coinPicture} name={t('coins')} amount={coins} />
        <Figure picture={xpPicture} name={t('current_xp')} amount={xp} />
      </View>
    </StarryCard>
  );
}

function Figure({ picture, name, amount }: { picture: number; name: string; amount: number }) {
  return (
    <View accessible style={styles.figure}>
      <Art source={picture} size={26} />
      <View style={styles.figureTexts}>
        <AppText variant="tiny" style={styles.soft}>
          {name}
        </AppText>
        <AppText variant="callout" weight="heavy" color="onFill">
          {formatCoins(amount)}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 20, paddingLeft: 8, paddingRight: 12 },
  level: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, gap: 4 },
  soft: { color: ON_SKY_SOFT },
  xp: { marginTop: 4, color: ON_SKY_GOLD },
  figures: { maxWidth: '34%', gap: 8 },
  figure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    padding: 7,
    borderRadius: 14,
    backgroundColor: SKY_TILE,
  },
  figureTexts: { flexShrink: 1 },
});
