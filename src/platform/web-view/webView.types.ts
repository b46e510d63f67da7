import type { ReactNode, Ref } from 'react';

/** One command for a page, in the two forms in which it can travel. */
export interface PageCommand {
  /** On phones: the page's global function of this name is called with the argument, if the page defines it. */
  call: { name: string; argument: unknown };
  /** In a browser: the page receives this as a message from its parent window. */
  message: object;
}

export interface WebViewHandle {
  /** A command that comes before the page listens is lost. */
  send(command: PageCommand): void;
}

export interface WebViewProps {
  /** A page at an address, or a page that the app has written. In a browser the latter runs with the app's origin. */
  source: { uri: string } | { html: string; baseUrl: string };
  /** What a screen reader calls the page, translated. */
  title: string;
  background: string;
  /** Lets media start without a tap. */
  autoplay?: boolean;
  /** Lets media sound while an iPhone is set to silent. */
  ignoresSilentSwitch?: boolean;
  onLoadStart?: () => void;
  /** May also follow a failure. */
  onLoadEnd?: () => void;
  /** The page can't be reached, answers with an error status, or has crashed. */
  onFailure: () => void;
  /** A text that the page has posted. Those of other pages and windows are dropped. */
  onMessage: (text: string) => void;
  ref?: Ref<WebViewHandle>;
}

/** Fills its parent. */
export type WebViewComponent = (props: WebViewProps) => ReactNode;
