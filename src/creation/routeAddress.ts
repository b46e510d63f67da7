/** An address as a parameter of a page: the router decodes it once more than it has encoded it. */
export function routeAddress(address: string): string {
  return address.replaceAll('%', '%25');
}
