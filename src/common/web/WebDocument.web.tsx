/*
 * Shows a web address in a sandboxed iframe and reports once it has loaded.
 */
import type { WebDocumentProps } from './WebDocument';

export const WebDocument = ({ url, title, onEnd }: WebDocumentProps) => (
  <iframe
    src={url}
    title={title}
    sandbox="allow-scripts allow-forms allow-popups"
    style={STYLE}
    onLoad={onEnd}
  />
);

const STYLE = { flex: 1, border: 0 };
