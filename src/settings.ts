const DEV_API = 'https://dev.test.example.com';
const TEST_WEB = 'https://h5.test.example.com';

/** What differs from one deployment to another. */
export const settings = {
  /** Names the newest bundle of each app version; empty is the host that served the app. */
  updateHost: '',
  /** The production web site, with the agreements and help pages. */
  webHost: '',
  /** What schools open on a computer. Without it, they are to ask their institution. */
  site: '',
  /** Where the object store serves its files; a file's key follows. */
  fileHost: '/api/files/',
  /** The app's own page in the store of each system. */
  storePage: { ios: '', android: '' },
  /** The WeChat user name of the mini program that logs users in. */
  miniProgram: '',
  /** The app's number in the national register of apps, and where that is looked up. */
  filing: { number: '沪ICP备00000000号-1A', registry: 'https://beian.miit.gov.cn' },

  /** The servers that a debug build can talk to: where the API and the web pages lie. */
  environments: {
    www: { api_url: 'https://api.example.com', h5_url: 'https://www.example.com' },
    dev: { api_url: DEV_API, h5_url: TEST_WEB },
    mock: { api_url: DEV_API, h5_url: TEST_WEB },
    santa: { api_url: 'https://santa.test.example.com', h5_url: TEST_WEB },
    testA: { api_url: 'https://test-a.test.example.com', h5_url: TEST_WEB },
    sae: { api_url: 'https://sae.test.example.com', h5_url: TEST_WEB },
    zor: { api_url: 'https://zor.test.example.com', h5_url: TEST_WEB },
  },
  /** Whom a debug build offers to log in as, with the code that its server takes. */
  testAccounts: [
    { name: '校长', mobile: '13800000001', logincode: '0000' },
    { name: '老师', mobile: '13800000002', logincode: '0000' },
    { name: '还没有机构', mobile: '13800000003', logincode: '0000' },
  ],
};
