/*
 * Previews the matching users as compact cards beneath a heading. The whole heading is one button,
 * which opens the results on the users tab with the same query. The component does no lookup: the
 * users and the query come from the parent, which has to keep them in step.
 */
import { useRouter } from 'expo-router';
import { memo } from 'react';
import { View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { ChannelCard } from '../channels/ChannelCard';
import type { ChannelSearchUser } from '../channels/searchChannels';
import { SectionHeading } from './SectionHeading';

interface SearchUserPreviewProps {
  /**
   * Needed only for the link to the results; the cards don't depend on it.
   */
  q: string;
  users: readonly ChannelSearchUser[];
}

export const SearchUserPreview = memo(function SearchUserPreview({ q, users }: SearchUserPreviewProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const router = useRouter();
  // Without users the heading goes too, so no link to an empty tab is left.
  if (users.length === 0) return null;
  return (
    <View>
      <Tap
        label={uiText('Ver más usuarios')}
        namedByContent
        onPress={() => router.push({ pathname: '/search/results', params: { tab: 'users', q } })}
      >
        <SectionHeading title="Usuarios">
          <AppText phrase="Ver más" variant="note" weight="semibold" color="accent" />
          <Icon name="chevron-forward" size={16} color={theme.accent} />
        </SectionHeading>
      </Tap>
      {users.map((user) => (
        <ChannelCard key={user.uid} user={user} compact />
      ))}
    </View>
  );
});
