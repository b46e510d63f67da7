import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { millisOf } from '@/records/storedTime';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { SearchField } from '@/shell/controls/SearchField';
import type { EmptyStateProps } from '@/shell/feedback/EmptyState';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { LiveList } from '@/shell/lists/LiveList';
import { AppText } from '@/shell/text/AppText';
import { ConversationItem } from './ConversationItem';
import type { Conversation } from './conversation';
import { UnreadBadge } from './UnreadBadge';
import { useConversations } from './useConversations';

const NO_MATCH: EmptyStateProps = {
  icon: 'search-outline',
  title: 'Sin resultados',
  text: 'Prueba buscando otro nombre o mensaje.',
};

/** A new message makes a new row: the list would follow the chat to the top if it was the first in sight. */
const rowKey = ({ id, time }: Conversation) => `${id} ${millisOf(time)}`;

/** The list is live, so a pull has nothing to read: it only shows that it was noticed. */
const acknowledgePull = () => new Promise<void>((resolve) => setTimeout(resolve, 500));

export function MessagesScreen() {
  useUiLanguage();
  const router = useRouter();
  const [search, setSearch] = useState('');
  const { load, isReading, total, unread } = useConversations(search);
  const paddingBottom = usePageBottom();
  const matches = load.state === 'ready' ? load.items.length : 0;

  const chooseFriend = () => router.push('/menu/friends');
  const noChats: EmptyStateProps = {
    icon: 'chatbubbles-outline',
    title: 'Aún no tienes mensajes',
    text: 'Cuando inicies una conversación, aparecerá aquí.',
    action: { title: 'Nuevo mensaje', onPress: chooseFriend },
  };
  const header = (
    <View style={styles.header}>
      <SearchField label="Buscar mensajes" value={search} onChangeText={setSearch} />
      {matches > 0 && (
        <AppText role="heading" phrase="CONVERSACIONES" variant="caption" weight="bold" color="secondaryText">
          {` · ${matches}`}
        </AppText>
      )}
    </View>
  );

  return (
    <Page
      title="Mensajes"
      mark={unread > 0 && <UnreadBadge count={unread} />}
      centered
      fallback="/menu"
      end={<IconButton icon="create-outline" label="Nuevo mensaje" onPress={chooseFriend} filled />}
    >
      <View style={styles.column}>
        <LiveList
          search={search}
          load={load}
          keyOf={rowKey}
          renderItem={({ item, index }) => (
            <ConversationItem conversation={item} first={index === 0} last={index === matches - 1} />
          )}
          header={load.state === 'ready' ? header : null}
          loading={<VeskLoader label={uiText('Cargando mensajes...')} style={styles.loading} />}
          empty={total === 0 ? noChats : isReading ? null : NO_MATCH}
          footer={isReading && matches === 0 ? <VeskLoader style={styles.loading} /> : null}
          refresh={acknowledgePull}
          contentContainerStyle={{ paddingHorizontal: 16, paddingBottom }}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 760 },
  header: { gap: 18, paddingTop: 14, paddingBottom: 8 },
  loading: { alignSelf: 'center', marginVertical: 72 },
});
