// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { groupAppUrl, groupIdFromPath, groupInvitationUrl } from './groupLinks';

// 'create' fits the id pattern but is reserved, and 101 characters are one too many.
test.each([
  ['/groups/g-1', 'g-1'],
  ['/groups/g-1/', 'g-1'],
  ['/groups/create', null],
  ['/groups/a b', null],
  [`/groups/${'x'.repeat(101)}`, null],
  ['/groups/g-1/members', null],
])('%s is the page of %s', (path, id) => {
  expect(groupIdFromPath(path)).toBe(id);
});

test('links lead to a group, and only to one', () => {
  expect(groupInvitationUrl('g-1')).toMatch(/^http.*\/groups\/g-1$/);
  expect(groupAppUrl('g-1')).toMatch(/^\w+:\/\/groups\/g-1$/);
  // Dots and slashes aren't allowed in an id, so the builders throw before a link could lead to
  // another page.
  for (const link of [groupInvitationUrl, groupAppUrl]) expect(() => link('../menu')).toThrow('Invalid group');
});
