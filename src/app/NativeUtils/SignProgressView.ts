import { requireNativeComponent, type ViewProps } from 'react-native';

export interface SignProgressProps extends ViewProps {
  /** Shares of the students, from 0 to 1. */
  data: { signProgress: number; askForLeaveProgress: number; absentProgress: number };
}

/** The ring that shows how far a lesson's roll call has come. */
export const SignProgressView = requireNativeComponent<SignProgressProps>('RNSignProgressView');
