import Hammer from 'lucide-react-native/icons/hammer';
import { Page } from './Page';
import { Picture } from './Picture';

/** Stands in for every page that is still to be built. */
export const UnbuiltPage = () => (
  <Page>
    <Picture icon={Hammer} text="此页面尚未完成" />
  </Page>
);
