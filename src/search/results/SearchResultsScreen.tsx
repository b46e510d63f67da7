import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Tab, Tabs } from '@/shell/controls/Tabs';
import { useGoBack } from '@/shell/controls/useGoBack';
import { Page } from '@/shell/layout/Page';
import { useLatest } from '@/state/useLatest';
import { ChannelResults } from '../channels/ChannelResults';
import { SearchHeader } from '../SearchHeader';
import { HitList, type HitTab } from './HitList';
import { useSearch } from './useSearch';

type ResultsTab = HitTab | 'users';

const TABS: readonly Tab<ResultsTab>[] = [
  { key: 'all', label: 'Todo' },
  { key: 'users', label: 'Usuarios' },
  { key: 'videos', label: 'Videos' },
  { key: 'music', label: 'Música' },
  { key: 'posts', label: 'Publicaciones' },
];

interface SearchResultsScreenProps {
  /** The submitted query, trimmed. It lives in the address. */
  query: string;
  firstTab: ResultsTab;
}

export function SearchResultsScreen({ query, firstTab }: SearchResultsScreenProps) {
  const router = useRouter();
  const goBack = useGoBack('/search');
  const [tab, setTab] = useState(firstTab);
  const [field, setField] = useState(query);
  const { run, ...search } = useSearch(query);

  const [lastQuery, setLastQuery] = useState(query);
  if (query !== lastQuery) {
    setLastQuery(query);
    setField(query);
    run(query);
  }

  const typed = field.trim();
  const latestTyped = useLatest(typed);
  const retry = useCallback(() => run(latestTyped.current), [run]);
  const searchUsers = useCallback(() => setTab('users'), []);
  const submit = () => {
    if (!typed) return;
    Keyboard.dismiss();
    if (typed === query) run(typed);
    else router.setParams({ q: typed });
  };
  const clear = () => {
    setField('');
    run('');
    if (tab !== 'users') setTab('all');
  };
  const cancel = () => {
    Keyboard.dismiss();
    goBack();
  };

  return (
    <Page
      header={
        <SearchHeader value={field} onChangeText={setField} onSubmit={submit} onClear={clear} onCancel={cancel} />
      }
    >
      <Tabs look="strip" tabs={TABS} chosen={tab} onChoose={setTab} />
      {tab === 'users' ? (
        <ChannelResults query={field} />
      ) : (
        <HitList
          key={tab}
          tab={tab}
          {...search}
          isFieldBlank={typed === ''}
          onRetry={retry}
          onSearchUsers={searchUsers}
        />
      )}
    </Page>
  );
}
