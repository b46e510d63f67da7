import type { RouterOverride } from './withoutRepeatedPush';

const ENTRY_STEP = /^(\(auth\)\/|interests\/|terms-consent$)/;

/**
 * Empties the stack when a redirect leads into or out of signing in and onboarding. A plain replace keeps the pages
 * beneath: "back" would return to a step that is done, and the former user's pages would stay open for the next one.
 */
export const withoutPassedSteps: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const result = original.getStateForAction(state, action, options);
    if (action.type !== 'REPLACE' || !result || typeof result !== 'object') return result;
    const left = state.routes[state.index];
    const entered = result.state.routes[result.state.index ?? 0];
    if (!left || !entered || !(ENTRY_STEP.test(left.name) || ENTRY_STEP.test(entered.name))) return result;
    return { ...result, state: { ...result.state, index: 0, routes: [entered] } };
  },
});
