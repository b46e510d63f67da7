import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Art } from '../kit/Art';
import { Card } from '../kit/Card';
import { Pill } from '../kit/Pill';
import { SectionHeading } from '../kit/SectionHeading';
import { FRAMES, frameName } from '../profileFrames';

/** Labels only, the same for every user. `FRAME_LEVELS` decides what is unlocked, and asks less for the unicorn. */
const SHOWCASE = [
  { id: 'cat', level: 20 },
  { id: 'deer', level: 30 },
  { id: 'dragon', level: 50 },
  { id: 'devil', level: 75 },
  { id: 'unicorn', level: 100 },
] as const;

export function NextFrames() {
  const t = useKeyedText();
  const router = useRouter();
  const { theme } = useTheme();
  return (
    <View>
      <SectionHeading title={asWritten(t('next_frames'))}>
        <Tap label={t('view_all')} role="link" onPress={() => router.push('/frames')}>
          <AppText variant="note" weight="bold" color="accent">{`${t('view_all')} →`}</AppText>
        </Tap>
      </SectionHeading>
      <SideScroller tabIndex={0} style={styles.strip} contentContainerStyle={styles.cards}>
        {SHOWCASE.map(({ id, level }) => (
          <Card key={id} accessible style={styles.card}>
            <Pill fill={theme.accentTint} ink={theme.accent} text={`${t('level')} ${level}`} />
            <Art source={FRAMES[id]} size={80} />
            <View style={styles.name}>
              <AppText variant="note" weight="bold">
                {frameName(id)}
              </AppText>
              <Icon name="lock-closed" size={13} color={theme.secondaryText} />
            </View>
          </Card>
        ))}
      </SideScroller>
    </View>
  );
}

const styles = StyleSheet.create({
  // The strip runs under the page's margins, and leaves room for the cards' shadows.
  strip: { marginHorizontal: -16, marginBottom: -14 },
  cards: { flexGrow: 1, gap: 8, paddingHorizontal: 16, paddingTop: 10, paddingBottom: 16 },
  card: { flexGrow: 1, alignItems: 'center', gap: 6, padding: 10 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
