/** A parameter of an address, which may be given more than once. */
export type Param = string | string[] | undefined;

export function firstParam(param: Param): string | undefined {
  return Array.isArray(param) ? param[0] : param;
}
