/*
 * Draws a pressable row with a plus and a translated title, or nothing at all where the `Fixed`
 * context holds a truthy value, so callers needn't check that themselves.
 */
import Plus from 'lucide-react-native/icons/plus';
import { use } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Fixed } from '../load/Fixed';
import { Row } from './Row';

interface Props {
  title: string;
  onPress: () => void;
}

/** A row of `Rows` that adds something to them: "添加学员". */
export const AddRow = ({ title, onPress }: Props) =>
  !use(Fixed) && (
    <Row left={<Plus {...icon.row} />} onPress={onPress}>
      <Text style={text.row}>{LocalizedString(title)}</Text>
    </Row>
  );
