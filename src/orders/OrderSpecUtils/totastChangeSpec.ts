import { toast } from '../../app/NativeUtils/feedback';

/** Said to whoever taps the count, the price or the validity of a price that the school has set. */
export const totastChangeSpec = () => toast('无法直接修改，您可以在顶部更换收费标准');
