import { fieldsOf } from '@/records/fields';
import type { RouterOverride } from './withoutRepeatedPush';

const TABS = '(tabs)';

const areTabs = ({ name }: { name?: unknown }) => name === TABS;

/** Leads from a page above the tabs back to them, instead of opening a second set of tabs above that page. */
export const withOneSetOfTabs: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const leadsToTabs = areTabs(fieldsOf(action.payload));
    if (leadsToTabs && action.type === 'POP_TO' && !state.routes.slice(0, state.index + 1).some(areTabs)) {
      const result = original.getStateForAction(state, action, options);
      if (!result || typeof result !== 'object') return result;
      // After a reload there are no tabs beneath. The router would replace the last page only, and keep the others.
      const alone = { ...result.state, index: 0, routes: result.state.routes.filter(areTabs) };
      return { ...result, state: alone, browserHistory: { type: 'pop', count: state.index } };
    }
    const isPush = action.type === 'PUSH';
    const isAboveTabs = state.routes.slice(0, state.index).some(areTabs);
    if (!leadsToTabs || !(isPush || action.type === 'REPLACE') || !isAboveTabs) {
      return original.getStateForAction(state, action, options);
    }
    const result = original.getStateForAction(state, { ...action, type: 'POP_TO' }, options);
    if (!result || typeof result !== 'object') return result;
    // In a browser, "back" then leads to the page that was left.
    return { ...result, browserHistory: isPush ? { type: 'push' } : undefined };
  },
});
