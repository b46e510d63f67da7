/** As much of a browser's request object as the document client needs. */
export class SimpleXmlHttpRequest {
  onreadystatechange: (() => void) | null = null;
  readyState = 0;
  status = 0;
  statusText = '';
  responseText = '';
  readonly #headers = new Headers();
  readonly #abortion = new AbortController();
  #method = '';
  #url = '';

  open(method: string, url: string): void {
    this.#method = method;
    this.#url = url;
  }

  setRequestHeader(name: string, value: string): void {
    this.#headers.set(name, value);
  }

  async send(body: string): Promise<void> {
    try {
      const { signal } = this.#abortion;
      const response = await fetch(this.#url, { method: this.#method, headers: this.#headers, body, signal });
      this.responseText = await response.text();
      this.status = response.status;
      this.statusText = response.statusText;
    } catch {
      // The status stays 0, by which callers know that there was no answer.
    }
    this.readyState = 4;
    this.onreadystatechange?.();
  }

  abort(): void {
    this.#abortion.abort();
  }
}
