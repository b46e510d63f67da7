import type { Href } from 'expo-router';
import { groupDestination } from '@/accounts/invitations/groupLinks';
import type { RootSession } from './rootSession';

/** The pending group invitation, and the current path. */
export interface GroupInvitationView {
  ready: boolean;
  groupId: string | null;
  path: string;
}

export interface GateInput {
  navigationReady: boolean;
  session: RootSession;
  /** Route groups count: the login page has the segments "(auth)" and "login". */
  segments: readonly string[];
  invitation: GroupInvitationView;
}

const LOGIN = '/(auth)/login';

function placeOf([first, second]: readonly string[]) {
  const inAuth = first === '(auth)';
  return {
    inAuth,
    inAuthEntry: inAuth && (second === 'login' || second === 'register' || second === 'forgot-password'),
    inCreateProfile: inAuth && second === 'create-profile',
    inTabs: first === '(tabs)',
    inGroups: first === 'groups',
    inInterests: first === 'interests',
    inLegalConsent: first === 'terms-consent',
    inInvitation: first === 'invite',
    inRootIndex: first === undefined,
    isAlwaysOpen: first === 'account-help' || (first === 'menu' && (second === 'term' || second === 'privacy')),
  };
}

export function isAlwaysOpen(segments: readonly string[]): boolean {
  return placeOf(segments).isAlwaysOpen;
}

/** The address to redirect to, or null when the user may stay. */
export function gateTarget({ navigationReady, session, segments, invitation }: GateInput): Href | null {
  const place = placeOf(segments);
  if (!navigationReady || !session.authResolved || place.isAlwaysOpen) return null;
  // An invitation's page keeps the code and leads on to the registration by itself.
  if (!session.uid || !session.verified) return place.inAuthEntry || place.inInvitation ? null : LOGIN;
  if (!session.profileChecked) return null;
  if (!session.legalAccepted) return place.inLegalConsent ? null : '/terms-consent';
  if (!session.profileExists || !session.profileComplete)
    return place.inCreateProfile ? null : '/(auth)/create-profile';
  if (!session.interestsDone) return place.inInterests ? null : '/interests';
  if (!invitation.ready) return null;
  const group = groupDestination(invitation.groupId, invitation.ready, invitation.path);
  if (group) return group;
  const isPassedStep = place.inAuth || place.inInterests || place.inRootIndex || place.inLegalConsent;
  return isPassedStep ? '/(tabs)' : null;
}

/** Whether the user is on the right page, so that the boot overlay may lift. */
export function routeSettled(input: GateInput): boolean {
  const { navigationReady, session, segments, invitation } = input;
  const place = placeOf(segments);
  if (!navigationReady || !session.authResolved) return false;
  if (place.isAlwaysOpen) return true;
  if (!session.uid || !session.verified) return place.inAuthEntry;
  if (!session.profileChecked) return session.profileCheckFailed;
  if (!session.legalAccepted) return place.inLegalConsent;
  if (!session.profileExists || !session.profileComplete) return place.inCreateProfile;
  if (!session.interestsDone) return place.inInterests;
  // A deep link or a reload may open any page: it is settled once no redirect is left.
  return place.inTabs || place.inGroups || (invitation.ready && gateTarget(input) === null);
}

/** Whether the user has finished sign-in, profile and interests, even if new terms await acceptance. */
export function isOnboarded(session: RootSession): boolean {
  return (
    session.authResolved &&
    session.uid !== null &&
    session.verified &&
    session.profileChecked &&
    session.profileComplete &&
    session.interestsDone
  );
}

export function isFullySetUp(session: RootSession): boolean {
  return isOnboarded(session) && session.profileExists && session.legalAccepted;
}
