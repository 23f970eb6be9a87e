/*
 * Shows the view for a failed request, whose press raises a toast.
 */
import { toast } from '../app/NativeUtils/feedback';
import { RequestErrorView } from '../common/load/RequestErrorView';

export const Failed = () => <RequestErrorView onPress={() => toast('重试')} />;
