import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';
import { type Fields, fieldsOf } from '@/records/fields';

export type RouterOverride = NonNullable<ComponentProps<typeof Stack>['UNSTABLE_router']>;

/** Makes the stack ignore a push of the page that is on top already, as a double tap on any link would cause. */
export const withoutRepeatedPush: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const top = state.routes[state.index];
    const { name, params } = fieldsOf(action.payload);
    const isRepeat =
      action.type === 'PUSH' && top && top.name === name && isSame(fieldsOf(top.params), fieldsOf(params));
    return isRepeat ? { state, affectedRouteKey: top.key } : original.getStateForAction(state, action, options);
  },
});

function isSame(one: Fields, other: Fields): boolean {
  return Object.keys({ ...one, ...other }).every((name) => one[name] === other[name]);
}
