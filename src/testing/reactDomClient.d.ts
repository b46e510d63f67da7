/** What hook tests need of it; its published types are not installed. */
declare module 'react-dom/client' {
  export function createRoot(container: Element): {
    render(node: import('react').ReactNode): void;
    unmount(): void;
  };
}

declare module 'react-dom' {
  /** Draws what the callback changes before it returns, effects included. */
  export function flushSync(callback: () => void): void;
}
