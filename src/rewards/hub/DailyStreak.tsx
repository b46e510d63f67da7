/*
 * Draws a week of the daily streak as seven circles joined by a line, ending in the gift.
 * Everything follows from the one number `streak`: `standingOf` chooses the look of each circle,
 * and `Connector` the colour of each piece of line. To a screen reader the whole row is a single
 * image that states the number.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { Card } from '../kit/Card';

const DAYS = [1, 2, 3, 4, 5, 6, 7];
const GIFT_DAY = 7;
const CIRCLE = 34;
const GREEN = '#10B981';
const DARK_PURPLE = '#4C2A8F';

/**
 * Spread over the basic circle, so the gift's radius of 11 replaces 17 and turns it into a rounded
 * square. The keys are also the possible standings of a day.
 */
const LOOKS = {
  completed: { borderColor: GREEN, backgroundColor: '#059669' },
  current: { borderColor: '#60A5FA', backgroundColor: '#2563EB' },
  ahead: { borderColor: DARK_PURPLE },
  gift: { borderColor: '#FFC933', backgroundColor: DARK_PURPLE, borderRadius: 11 },
};

/**
 * With a streak of 3, days 1 to 3 are completed, 4 is current, and 5 and 6 lie ahead. With 0, day
 * 1 is current. The gift is tested first, so day 7 keeps its look even when the streak reaches it.
 */
function standingOf(day: number, streak: number): keyof typeof LOOKS {
  if (day === GIFT_DAY) return 'gift';
  if (day <= streak) return 'completed';
  return day === streak + 1 ? 'current' : 'ahead';
}

export function DailyStreak({ streak }: { streak: number }) {
  useUiLanguage();
  return (
    <Card style={styles.card}>
      <View style={styles.heading}>
        <AppText role="heading" aria-level={2} weight="bold" phrase="🔥 Racha diaria" />
        <AppText variant="caption" weight="semibold" color="accent" phrase="¡No pierdas tu racha!" />
      </View>
      <View
        accessible
        role="img"
        aria-label={uiText('Días de racha: {{value0}}', { value0: streak })}
        style={styles.days}
      >
        {DAYS.map((day) => (
          <View key={day} style={styles.day}>
            <View style={styles.track}>
              <Connector after={day - 1} streak={streak} />
              <DayCircle standing={standingOf(day, streak)} />
              <Connector after={day} streak={streak} />
            </View>
            <DayLabel day={day} />
          </View>
        ))}
      </View>
    </Card>
  );
}

/** "Día 1" with a bold number, wherever the language puts it. */
function DayLabel({ day }: { day: number }) {
  // The bar stands in for the number, so the translated phrase can be cut there: "Día |" gives
  // "Día " and an empty end. A translation must not contain another bar, or the text after it
  // would be lost.
  const [before, after] = uiText('Día {{value0}}', { value0: '|' }).split('|');
  return (
    <AppText variant="tiny" color="secondaryText" centered>
      {before}
      <AppText variant="tiny" weight="bold">
        {day}
      </AppText>
      {after}
    </AppText>
  );
}

/** Half of the line between two days. */
function Connector({ after, streak }: { after: number; streak: number }) {
  // `after` is the day to the left of the line, so the right half at day 2 and the left half at
  // day 3 both get 2 and share a colour. A streak of 3 makes the lines after 1 and 2 green. The
  // outer halves, with 0 and 7, stay uncoloured but still take up space, which keeps the end
  // circles centred over their labels.
  const isBetweenDays = after > 0 && after < GIFT_DAY;
  return (
    <View style={[styles.connector, isBetweenDays && { backgroundColor: after < streak ? GREEN : DARK_PURPLE }]} />
  );
}

/**
 * The icon differs as well as the colour, so a completed day can be told from the others without
 * seeing colours.
 */
function DayCircle({ standing }: { standing: keyof typeof LOOKS }) {
  return (
    <View style={[styles.circle, LOOKS[standing]]}>
      {standing === 'gift' && <AppText allowFontScaling={false}>🎁</AppText>}
      {standing === 'completed' && <Icon name="checkmark-sharp" size={19} color={ON_FILL} />}
      {standing === 'current' && <Icon name="ellipse-outline" size={14} color={ON_FILL} />}
      {standing === 'ahead' && <Icon name="ellipse-outline" size={14} color="#8B6FC9" />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14, paddingVertical: 14, paddingHorizontal: 8 },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 6,
  },
  days: { flexDirection: 'row' },
  day: { flex: 1, gap: 6 },
  track: { flexDirection: 'row', alignItems: 'center' },
  connector: { flex: 1, height: 3 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
