import { webOrigin } from '@/platform/buildSettings';

export function profileLink(uid: string): string {
  return `${webOrigin()}/user/${encodeURIComponent(uid)}`;
}
