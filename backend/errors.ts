/** The status names that the hosted services use, with their HTTP and gRPC numbers. */
const STATUSES = {
  INVALID_ARGUMENT: { http: 400, grpc: 3 },
  DEADLINE_EXCEEDED: { http: 504, grpc: 4 },
  NOT_FOUND: { http: 404, grpc: 5 },
  ALREADY_EXISTS: { http: 409, grpc: 6 },
  PERMISSION_DENIED: { http: 403, grpc: 7 },
  RESOURCE_EXHAUSTED: { http: 429, grpc: 8 },
  FAILED_PRECONDITION: { http: 400, grpc: 9 },
  ABORTED: { http: 409, grpc: 10 },
  UNIMPLEMENTED: { http: 501, grpc: 12 },
  INTERNAL: { http: 500, grpc: 13 },
  UNAVAILABLE: { http: 503, grpc: 14 },
  UNAUTHENTICATED: { http: 401, grpc: 16 },
} as const;

export type Status = keyof typeof STATUSES;

/** A request that is refused for a reason the caller may know. Everything else that is thrown is a fault of ours. */
export class Refusal extends Error {
  readonly status: Status;

  constructor(status: Status, message: string) {
    super(message);
    this.status = status;
  }

  get httpStatus(): number {
    return STATUSES[this.status].http;
  }

  get grpcCode(): number {
    return STATUSES[this.status].grpc;
  }
}

export function isStatus(value: unknown): value is Status {
  return typeof value === 'string' && Object.hasOwn(STATUSES, value);
}

/** What a caller is told of any failure: a refusal as it is, a fault of ours without its inner workings. */
export function asRefusal(error: unknown): Refusal {
  if (error instanceof Refusal) return error;
  console.error('BACKEND ERROR:', error);
  return new Refusal('INTERNAL', 'Internal error.');
}
