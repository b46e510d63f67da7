import { fieldsOf } from '@/records/fields';
import type { RouterOverride } from './withoutRepeatedPush';

const TABS = '(tabs)';

/** Leads from a page above the tabs back to them, instead of opening a second set of tabs above that page. */
export const withOneSetOfTabs: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const isPush = action.type === 'PUSH';
    const leadsToTabs = (isPush || action.type === 'REPLACE') && fieldsOf(action.payload).name === TABS;
    const isAboveTabs = state.routes.slice(0, state.index).some(({ name }) => name === TABS);
    if (!leadsToTabs || !isAboveTabs) return original.getStateForAction(state, action, options);
    const result = original.getStateForAction(state, { ...action, type: 'POP_TO' }, options);
    if (!result || typeof result !== 'object') return result;
    // In a browser, "back" then leads to the page that was left.
    return { ...result, browserHistory: isPush ? { type: 'push' } : undefined };
  },
});
