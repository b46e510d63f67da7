import { webOrigin } from '@/platform/buildSettings';

export function postLink(id: string): string {
  return `${webOrigin()}/post/${id}`;
}
