import { useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useListLoad } from '@/services/data/usePagedLoad';
import { Page } from '@/shell/layout/Page';
import { PeopleList, type PeopleTexts } from './PeopleList';
import { FollowItem } from './PeopleRow';
import { readSuggestions } from './peopleLists';

const TEXTS: PeopleTexts = {
  loading: 'find_people_loading',
  intro: { icon: 'person-add-outline', title: 'find_people_intro_title', text: 'find_people_intro_description' },
  search: 'find_people_search',
  section: 'find_people_suggestions',
  empty: { icon: 'people-outline', title: 'find_people_empty_title', text: 'find_people_empty_description' },
  noResults: { title: 'find_people_no_results', text: 'find_people_no_results_description' },
};

export function FindPeopleScreen() {
  const t = useKeyedText();
  const people = useListLoad(['find people'], readSuggestions);
  const [search, setSearch] = useState('');
  const typed = search.trim();
  return (
    <Page title={asWritten(t('find_people_title'))} fallback="/profile">
      <PeopleList
        people={people}
        Item={FollowItem}
        texts={typed ? { ...TEXTS, section: 'find_people_results' } : TEXTS}
        search={search}
        onSearch={setSearch}
        term={typed.replace(/^@/, '')}
        countsResults
      />
    </Page>
  );
}
