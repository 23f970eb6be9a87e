import { Component, type ReactNode } from 'react';
import { checkBundleUpdate } from './bundleUpdate';
import { Failure } from './Failure';
import { writeLog } from './NativeUtils/feedback';
import { hideLaunchScreen } from './NativeUtils/windows';
import { Page } from './Page';

/** A page that can't be fetched or drawn says so, and takes nothing else along. */
export class Guard extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  override state = { isBroken: false };
  static getDerivedStateFromError = () => ({ isBroken: true });

  override componentDidCatch(error: unknown) {
    writeLog('page_error', `${error}`);
    hideLaunchScreen();
  }

  retry = async () => {
    await checkBundleUpdate(); // the server may have moved on to another build
    this.setState({ isBroken: false });
  };

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return (
      <Page>
        <Failure text="页面出错了，请重试" onRetry={this.retry} />
      </Page>
    );
  }
}
