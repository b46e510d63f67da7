import cat from '@assets/categories/cat.jpg';
import samplePoster from '@assets/categories/concert.jpg';
import pixels from '@assets/categories/pixels.jpg';
import records from '@assets/categories/records.jpg';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { cardStyles } from '../card/cardStyles';
import { Section, StateBadge } from './sectionParts';

interface EventsSectionProps {
  title?: string;
  date?: string;
  description?: string;
  image?: string;
  /** How many people come, ready to be shown. */
  attendees?: string;
  live?: boolean;
  onPress?: () => unknown;
  onPressSeeAll?: () => unknown;
  onPressSave?: () => unknown;
}

const SAMPLE_FACES = [cat, pixels, records];

/** A featured event. It shows a sample for whatever is not given. */
export function EventsSection(props: EventsSectionProps) {
  const { title = 'Korvex Live', date = 'Hoy', description, image, attendees = '+240', live = true } = props;
  const { theme } = useTheme();
  const about = description === undefined ? 'Una noche de música en directo con la comunidad.' : asWritten(description);
  return (
    <Section title="Eventos destacados" link={{ title: 'Ver todas', onPress: props.onPressSeeAll }}>
      <Tap label={title} onPress={props.onPress} style={styles.event}>
        <Picture source={image ?? samplePoster} style={styles.poster} />
        <View style={[cardStyles.grow, styles.texts]}>
          <View style={cardStyles.line}>
            <AppText weight="bold" style={cardStyles.grow}>
              {title}
            </AppText>
            <StateBadge isOn={live} title="En vivo" />
          </View>
          <AppText phrase={date} variant="note" color="accent" />
          <AppText phrase={about} variant="note" color="secondaryText" />
        </View>
      </Tap>
      <View style={cardStyles.line}>
        {SAMPLE_FACES.map((face, place) => (
          <Picture
            key={face}
            source={face}
            style={[styles.face, { borderColor: theme.card }, place > 0 && styles.overlapping]}
          />
        ))}
        <AppText phrase={attendees} variant="note" color="secondaryText" style={cardStyles.grow} />
        <IconButton icon="bookmark-outline" label="Guardar" onPress={() => props.onPressSave?.()} filled />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  event: { flexDirection: 'row', gap: 12 },
  poster: { width: 96, height: 96, borderRadius: 14 },
  texts: { gap: 4 },
  face: { width: 28, height: 28, borderWidth: 2, borderRadius: 14 },
  overlapping: { marginLeft: -14 },
});
