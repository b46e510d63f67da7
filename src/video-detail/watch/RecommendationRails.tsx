import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { AppText } from '@/shell/text/AppText';
import { NoSuggestions, SuggestionsFailed } from '../suggestions/suggestionNotices';
import { DiscreetAd } from './DiscreetAd';
import { RecommendationRow } from './RecommendationRow';

/** With this many recommendations, another ad follows the second rail. */
const LEAST_FOR_SECOND_AD = 12;

interface Props {
  bodyWidth: number;
  onSelect: (id: string) => void;
}

/** The recommendations on a phone. */
export function RecommendationRails({ bodyWidth, onSelect }: Props) {
  const { sections, loading, recommendationsLoading, recommendationsError, retryRecommendations } = useExternalVideo();
  // A slice of the next card shows that a rail goes on.
  const cardsInView = useWindowDimensions().width >= 700 ? 3.3 : 2.05;
  const cardWidth = Math.min(240, Math.max(156, (bodyWidth - 44) / cardsInView));
  const count = sections.flatMap(({ items }) => items).length;
  return (
    <View>
      <View style={styles.heading}>
        <View style={styles.name}>
          <KorvexLogo size={19} />
          <AppText role="heading" phrase="Para ti" variant="title" />
        </View>
        <AppText phrase="Más de lo que te gusta, sin perder el ritmo." variant="note" color="secondaryText" />
      </View>
      {sections.map((section, index) => (
        <View key={section.id}>
          <RecommendationRow section={section} onSelect={onSelect} cardWidth={cardWidth} />
          {index === 1 && count >= LEAST_FOR_SECOND_AD && <DiscreetAd />}
        </View>
      ))}
      {recommendationsError ? (
        <SuggestionsFailed error={recommendationsError} onRetry={retryRecommendations} />
      ) : (
        sections.length === 0 && <NoSuggestions loading={loading || recommendationsLoading} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 2, paddingHorizontal: 18, marginBottom: 16 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
