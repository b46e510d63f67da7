/*
 * Holds the text being typed and offers what fits it: recent searches while the field is blank, a
 * loader during a lookup, then suggestions or a notice that there are none. The same text drives
 * the lookup of users, who appear above the offers. The field, the recent searches and the
 * suggestions all submit through one function, which records the search and opens the results.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { FormScroll } from '@/shell/layout/FormScroll';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { channelQuery } from '../channels/searchChannels';
import { usePreviewUsers } from '../channels/usePreviewUsers';
import { SearchHeader } from '../SearchHeader';
import { SearchEmpty } from './SearchEmpty';
import { SearchRecent } from './SearchRecent';
import { SearchSuggestions } from './SearchSuggestions';
import { SearchUserPreview } from './SearchUserPreview';
import { useRecentSearches } from './useRecentSearches';
import { useSuggestions } from './useSuggestions';

export function SearchScreen() {
  const router = useRouter();
  const [query, setQuery] = useState('');
  const recent = useRecentSearches();
  const suggestions = useSuggestions(query);
  const users = usePreviewUsers(channelQuery(query));
  const paddingBottom = usePageBottom();

  // A blank text does nothing. Otherwise the field takes over the pressed text, while the trimmed
  // one is recorded and searched for: " jazz " is stored as "jazz".
  const submit = useCallback(
    (text: string) => {
      const q = text.trim();
      if (!q) return;
      setQuery(text);
      Keyboard.dismiss();
      recent.add(q);
      router.push({ pathname: '/search/results', params: { q } });
    },
    [recent, router],
  );
  const cancel = () => {
    Keyboard.dismiss();
    setQuery('');
    router.dismissTo('/(tabs)');
  };

  function offers() {
    const typed = query.trim();
    // Spaces alone count as nothing typed, so the recent searches stay.
    if (!typed) {
      return <SearchRecent items={recent.items} onPress={submit} onRemove={recent.remove} onClear={recent.clear} />;
    }
    // Undefined means still waiting; an empty list is an answer and gets past this check.
    if (!suggestions) {
      return (
        <View style={styles.waiting}>
          <VeskLoader />
        </View>
      );
    }
    if (suggestions.length > 0)
      return <SearchSuggestions suggestions={suggestions} onPress={submit} onFill={setQuery} />;
    // If users were found, this yields false, which React draws as nothing.
    return users.length === 0 && <SearchEmpty query={typed} />;
  }

  return (
    <Page
      header={
        <SearchHeader
          value={query}
          onChangeText={setQuery}
          onSubmit={() => submit(query)}
          onClear={() => setQuery('')}
          onCancel={cancel}
        />
      }
    >
      <FormScroll
        {...dismissKeyboardOnDrag}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom }}
      >
        <SearchUserPreview q={channelQuery(query)} users={users} />
        {offers()}
      </FormScroll>
    </Page>
  );
}

const styles = StyleSheet.create({ waiting: { height: 60, alignItems: 'center', justifyContent: 'center' } });
