import { describe, expect, test } from 'vitest';
import { type GateInput, gateTarget, routeSettled } from './gate';
import type { RootSession } from './rootSession';

const setUp: RootSession = {
  authResolved: true,
  uid: 'ana',
  verified: true,
  profileChecked: true,
  profileCheckFailed: false,
  profileExists: true,
  profileComplete: true,
  interestsDone: true,
  legalAccepted: true,
};

interface Situation extends Partial<RootSession> {
  at: string;
  group?: string;
  invitationReady?: boolean;
}

function situation({ at, group, invitationReady = true, ...session }: Situation): GateInput {
  const segments = at.split('/').filter(Boolean);
  return {
    navigationReady: true,
    session: { ...setUp, ...session },
    segments,
    invitation: { ready: invitationReady, groupId: group ?? null, path: `/${segments.join('/')}` },
  };
}

const signedOut = { uid: null, verified: false, profileExists: false };

describe('where the gate sends people', () => {
  test.each<[string, Situation, string | null]>([
    ['signed out, anywhere', { ...signedOut, at: 'menu/about' }, '/(auth)/login'],
    ['signed out, on the way in', { ...signedOut, at: '(auth)/register' }, null],
    ['signed out, with an invitation, which leads on itself', { ...signedOut, at: 'invite/[code]' }, null],
    ['unverified', { verified: false, at: '(tabs)' }, '/(auth)/login'],
    ['profile not checked yet', { profileChecked: false, at: '(auth)/login' }, null],
    ['new terms', { legalAccepted: false, at: '(tabs)' }, '/terms-consent'],
    ['new terms, there already', { legalAccepted: false, at: 'terms-consent' }, null],
    ['no profile', { profileExists: false, at: '(tabs)' }, '/(auth)/create-profile'],
    ['unfinished profile', { profileComplete: false, at: '(auth)/login' }, '/(auth)/create-profile'],
    ['no interests', { interestsDone: false, at: '(auth)/create-profile' }, '/interests'],
    ['set up, on a passed step', { at: '(auth)/login' }, '/(tabs)'],
    ['set up, at the root', { at: '' }, '/(tabs)'],
    ['set up, on a deep page', { at: 'menu/about' }, null],
    ['invited to a group', { at: '(tabs)', group: 'g1' }, '/groups/g1'],
    ['invited to a group, there already', { at: 'groups/g1', group: 'g1' }, null],
    ['invitation still being read', { at: '(auth)/login', invitationReady: false }, null],
  ])('%s', (_, where, target) => {
    expect(gateTarget(situation(where))).toBe(target);
  });
});

describe('whether the start may end', () => {
  test.each<[string, Situation, boolean]>([
    ['signed out, on the login page', { ...signedOut, at: '(auth)/login' }, true],
    ['signed out, elsewhere', { ...signedOut, at: 'menu/about' }, false],
    ['profile check failed', { profileChecked: false, profileCheckFailed: true, at: '(tabs)' }, true],
    ['set up, on the tabs', { at: '(tabs)', invitationReady: false }, true],
    ['set up, reloaded on a deep page', { at: 'menu/about' }, true],
    ['set up, still on the login page', { at: '(auth)/login' }, false],
  ])('%s', (_, where, settled) => {
    expect(routeSettled(situation(where))).toBe(settled);
  });
});
