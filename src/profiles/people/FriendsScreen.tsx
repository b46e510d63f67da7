import { useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Page } from '@/shell/layout/Page';
import { PeopleCount, PeopleList, type PeopleTexts } from './PeopleList';
import { FriendItem } from './PeopleRow';
import { readFriends } from './peopleLists';
import { usePeopleLoad } from './usePeopleLoad';

const TEXTS: PeopleTexts = {
  loading: 'friends_loading',
  intro: { title: 'friends_title', text: 'friends_description' },
  search: 'friends_search',
  section: 'friends_section',
  empty: { icon: 'people-outline', title: 'friends_empty_title', text: 'friends_empty_description' },
  noResults: { title: 'friends_no_results', text: 'friends_no_results_description' },
};

export function FriendsScreen() {
  const t = useKeyedText();
  const people = usePeopleLoad(['friends'], readFriends);
  const [search, setSearch] = useState('');
  return (
    <Page title={asWritten(t('friends'))} fallback="/menu" end={<PeopleCount load={people.load} />}>
      <PeopleList people={people} Item={FriendItem} texts={TEXTS} search={search} onSearch={setSearch} />
    </Page>
  );
}
