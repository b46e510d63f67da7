import { logFailure } from '@/platform/errorCode';
import { useLoad } from '@/services/data/useLoad';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';
import { hasGroups } from '@/services/groups/groupAction';
import { groupSuggestionHidden, hideGroupSuggestion } from '@/services/groups/groupSuggestion';
import { requireSignedIn } from '@/services/session';
import { loadedValue } from '@/state/load';

export function useGroupSuggestion() {
  const hidden = useLoad(['groupSuggestionHidden'], () => groupSuggestionHidden(requireSignedIn()));
  const visible = loadedValue(hidden.load) === false;
  const joined = useLoad(['hasGroups'], hasGroups, { enabled: visible });
  useRefreshOnReturn(joined.refresh);

  function close() {
    hidden.change(() => true);
    hideGroupSuggestion(requireSignedIn()).catch((error: unknown) => logFailure('GROUP SUGGESTION', error));
  }

  return { visible, isKnown: joined.load.state !== 'loading', joined: loadedValue(joined.load) === true, close };
}
