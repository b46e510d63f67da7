import { testHost } from '../testHost.ts';

let unanswered = 0;
let traffic = 0;

/** A number that changes with each request and each piece of an answer; null while a request waits for its answer. */
export function networkMark(): number | null {
  return unanswered > 0 ? null : traffic;
}

export const phoneFetch: typeof fetch = async (address, options) => {
  unanswered += 1;
  try {
    return await testHost.fetch(address, options);
  } finally {
    unanswered -= 1;
    traffic += 1;
  }
};

/** As much of XMLHttpRequest as the document client needs on a phone, where it reads an answer while it arrives. */
export class StreamingRequest {
  onreadystatechange: (() => void) | null = null;
  readyState = 0;
  status = 0;
  responseText = '';
  readonly #headers: Record<string, string> = {};
  readonly #abortion = new AbortController();
  #method = '';
  #url = '';
  #response: Response | undefined;

  open(method: string, url: string): void {
    this.#method = method;
    this.#url = url;
    this.readyState = 1;
  }

  setRequestHeader(name: string, value: string): void {
    this.#headers[name] = value;
  }

  getResponseHeader(name: string): string | null {
    return this.#response?.headers.get(name) ?? null;
  }

  getAllResponseHeaders(): string {
    return [...(this.#response?.headers ?? [])].map(([name, value]) => `${name}: ${value}\r\n`).join('');
  }

  async send(body?: string): Promise<void> {
    const { signal } = this.#abortion;
    try {
      const request = { method: this.#method, headers: this.#headers, body: body || undefined, signal };
      this.#response = await phoneFetch(this.#url, request);
      this.status = this.#response.status;
      this.#reach(2);
      const decoder = new TextDecoder();
      for await (const piece of this.#response.body ?? []) {
        this.responseText += decoder.decode(piece, { stream: true });
        this.#reach(3);
      }
    } catch {
      this.status = 0;
    }
    if (!signal.aborted) this.#reach(4);
  }

  abort(): void {
    this.#abortion.abort();
  }

  #reach(state: number): void {
    traffic += 1;
    this.readyState = state;
    this.onreadystatechange?.();
  }
}
