import sampleCover from '@assets/categories/guitar.jpg';
import { StyleSheet } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { Section, StateBadge } from './sectionParts';

interface ChallengeSectionProps {
  title?: string;
  description?: string;
  image?: string;
  /** How many videos take part, ready to be shown. */
  videos?: string;
  active?: boolean;
  onPress?: () => unknown;
  onPressSeeAll?: () => unknown;
}

/** The challenge of the week. It shows a sample for whatever is not given. */
export function ChallengeSection(props: ChallengeSectionProps) {
  const { title = '#TresAcordes', description, image, videos = '1.2K videos', active = true, onPress } = props;
  const about = description === undefined ? 'Toca tu canción favorita con solo tres acordes.' : asWritten(description);
  return (
    <Section title="Reto de la semana" link={{ title: 'Ver todos', onPress: props.onPressSeeAll }}>
      <Tap label={title} onPress={onPress} style={styles.challenge}>
        <Picture source={image ?? sampleCover} style={styles.cover} />
        <StateBadge isOn={active} title="Activo" icon="flame" />
        <AppText variant="heading">{title}</AppText>
        <AppText variant="note" color="secondaryText">
          {videos}
        </AppText>
        <AppText phrase={about} variant="callout" />
      </Tap>
      <PrimaryButton title="Participar" onPress={onPress} />
    </Section>
  );
}

const styles = StyleSheet.create({
  challenge: { gap: 6 },
  cover: { width: '100%', aspectRatio: 16 / 9, marginBottom: 4, borderRadius: 14 },
});
