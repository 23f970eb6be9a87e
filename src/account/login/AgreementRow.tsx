/*
 * Shows the agreement as one row that acts as a checkbox; the tick belongs to the parent, which
 * passes it in and flips it when told of a press.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { AgreementText } from './AgreementText';

interface Props {
  isAgreed: boolean;
  onToggle: () => void;
}

/** The tick that a login needs. */
export const AgreementRow = ({ isAgreed, onToggle }: Props) => (
  <CustomButton
    style={styles.row}
    hideShadowView
    role="checkbox"
    aria-checked={isAgreed}
    testID="login-agree-toggle"
    onPress={onToggle}
  >
    <CheckDisc on={isAgreed} />
    <AgreementText />
  </CustomButton>
);

/**
 * The height of 44 makes the whole row easy to hit, not just the disc.
 */
const styles = StyleSheet.create({
  row: { height: 44, marginTop: 12, gap: 7, flexDirection: 'row', alignItems: 'center' },
});
