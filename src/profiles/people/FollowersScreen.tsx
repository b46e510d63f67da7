import { useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Page } from '@/shell/layout/Page';
import { PeopleCount, PeopleList, type PeopleTexts } from './PeopleList';
import { FollowItem } from './PeopleRow';
import { type FollowMode, readFollowList } from './peopleLists';
import { usePeopleLoad } from './usePeopleLoad';

/** The people who follow somebody, or whom that person follows. */
export function FollowersScreen({ uid, mode }: { uid: string; mode: FollowMode }) {
  const t = useKeyedText();
  const people = usePeopleLoad([mode, uid], () => readFollowList(uid, mode));
  const [search, setSearch] = useState('');
  return (
    <Page title={asWritten(t(`${mode}_title`))} fallback="/profile" end={<PeopleCount load={people.load} />}>
      <PeopleList
        people={people}
        Item={FollowItem}
        texts={textsOf(mode)}
        search={search}
        onSearch={setSearch}
        bareWhenEmpty
      />
    </Page>
  );
}

function textsOf(mode: FollowMode): PeopleTexts {
  return {
    loading: `${mode}_loading`,
    intro: { title: `${mode}_intro_title`, text: `${mode}_intro_description` },
    search: 'followers_search',
    section: `${mode}_section`,
    empty: {
      icon: mode === 'followers' ? 'people-outline' : 'person-add-outline',
      title: `${mode}_empty_title`,
      text: `${mode}_empty_description`,
    },
    noResults: { title: 'followers_no_results', text: 'followers_no_results_description' },
  };
}
