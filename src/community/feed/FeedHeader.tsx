import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { PromotionCampaign } from '@/services/promotions/promotions';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { StoriesSection } from '@/shorts-stories/stories/StoriesSection';
import { CommunityPromotions } from '@/widgets/promotions/CommunityPromotions';
import { cardStyles } from '../card/cardStyles';
import { GroupsCommunityCard } from '../groups/GroupsCommunityCard';
import { feedMargin } from './feedMargin';

/** The one author to whom the feed is narrowed. */
export interface FeedAuthor {
  uid: string;
  name: string;
}

interface FeedHeaderProps {
  isShown: boolean;
  promotions: readonly PromotionCampaign[];
  isFeedLoading: boolean;
  author?: FeedAuthor;
  /** Without an author: everybody again. */
  onChooseAuthor: (author?: FeedAuthor) => void;
}

/** Everything above the feed's first row. */
export const FeedHeader = memo(function FeedHeader(props: FeedHeaderProps) {
  const { isShown, promotions, isFeedLoading, author, onChooseAuthor } = props;
  const { theme } = useTheme();
  const margin = feedMargin(useAppLayout().tablet);
  return (
    <View style={[styles.header, !isShown && styles.hidden]}>
      <GroupsCommunityCard />
      <CommunityPromotions items={promotions} margin={margin} />
      <StoriesSection
        isFeedLoading={isFeedLoading}
        margin={margin}
        selectedAuthorId={author?.uid}
        onSelectAuthor={(uid, name) => onChooseAuthor({ uid, name })}
      />
      <View style={styles.heading}>
        <View style={[cardStyles.line, styles.title]}>
          <Icon name={author ? 'person' : 'people'} size={19} color={theme.accent} />
          <AppText
            phrase={author ? asWritten(author.name) : 'Lo último de tus seguidos'}
            role="heading"
            variant="heading"
            numberOfLines={1}
            style={cardStyles.grow}
          />
        </View>
        <AppText
          phrase={
            author ? 'Videos y publicaciones de este creador' : 'Videos y publicaciones de las personas que sigues'
          }
          variant="note"
          color="secondaryText"
        />
      </View>
      {author && <AuthorFilter name={author.name} onClear={() => onChooseAuthor()} />}
    </View>
  );
});

function AuthorFilter({ name, onClear }: { name: string; onClear: () => void }) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.filter}>
      <View style={[cardStyles.line, styles.chip, styles.shrinks, { backgroundColor: theme.accentTint }]}>
        <Icon name="person-outline" size={15} color={theme.accent} />
        <AppText variant="note" weight="bold" color="accent" numberOfLines={1} style={styles.shrinks}>
          {name}
        </AppText>
      </View>
      <Tap
        label={uiText('Ver contenido de todos los seguidos')}
        shows={uiText('Ver todos')}
        onPress={onClear}
        style={[cardStyles.line, styles.chip, { backgroundColor: theme.field }]}
      >
        <AppText phrase="Ver todos" variant="note" weight="semibold" />
        <Icon name="close" size={16} color={theme.text} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 14, paddingVertical: 12 },
  hidden: { display: 'none' },
  heading: { gap: 2, paddingHorizontal: 4 },
  title: { gap: 8 },
  filter: { flexDirection: 'row', justifyContent: 'space-between', gap: 10 },
  chip: { minHeight: 36, paddingHorizontal: 13, borderRadius: 18 },
  shrinks: { flexShrink: 1 },
});
