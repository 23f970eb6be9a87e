import { toast } from './NativeUtils/feedback';

/** What a control does whose work is still to be built. */
export const notBuilt = () => toast('此功能尚未完成');
