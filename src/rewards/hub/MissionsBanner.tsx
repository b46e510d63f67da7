/*
 * Shows a picture with a slogan and a pill, all of it one large button that opens the missions
 * page. The pill is only drawn to look like a button; the press belongs to the whole banner.
 */
import banner from '@assets/rewards/missions-banner.jpg';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { Pill } from '../kit/Pill';
import { ON_SKY_GOLD } from '../kit/StarryCard';

/** The picture's darkest colour, which also shows until it has loaded. */
const NIGHT = '#1A0748';

export function MissionsBanner() {
  const t = useKeyedText();
  const router = useRouter();
  // Used for the visible text and again in the spoken label, which adds the pill's word without
  // its arrow.
  const slogan = t('complete_missions_and_earn_rewards');
  return (
    <Tap
      label={`${slogan} ${t('missions')}`}
      namedByContent
      onPress={() => router.push('/rewards/missions')}
      style={styles.banner}
    >
      <Picture source={banner} contentPosition="right" style={StyleSheet.absoluteFill} />
      <View style={styles.texts}>
        <AppText variant="heading" weight="heavy" color="onFill">
          {slogan}
        </AppText>
        <Pill fill={ON_SKY_GOLD} ink={NIGHT} style={styles.pill} text={`${t('missions')} →`} />
      </View>
    </Tap>
  );
}

/**
 * The wide right margin keeps the text off the part of the picture that is anchored there.
 * `overflow` clips the picture, which fills the banner, to the rounded corners.
 */
const styles = StyleSheet.create({
  banner: { height: 180, justifyContent: 'center', borderRadius: 24, overflow: 'hidden', backgroundColor: NIGHT },
  texts: { alignItems: 'flex-start', gap: 12, marginLeft: 18, marginRight: 150 },
  pill: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 16 },
});
