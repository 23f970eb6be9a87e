/** What differs from one deployment to another. */
export const settings = {
  /** Names the newest bundle of each app version; empty is the host that served the app. */
  updateHost: '',
  /** The production web site, with the agreements and help pages. */
  webHost: '',
  /** Where the object store serves its files; a file's key follows. */
  fileHost: '/api/files/',
  /** The app's own page in the store of each system. */
  storePage: { ios: '', android: '' },
};
