/** A feature that the workbench opens: a page of the app, or a web page. */
export interface WorkbenchItem {
  /** Of an app item the feature's key, of a web item the page's title. */
  title: string;
  /** Shown in Chinese. */
  title_desc: string;
  type: 'app' | 'webview';
  url?: string;
  /** The parameters of the page. */
  param?: object;
  icon_uri?: string;
}

export interface WorkbenchGroup {
  group: string;
  /** Its title, shown in Chinese. */
  group_desc: string;
  item: WorkbenchItem[];
}
