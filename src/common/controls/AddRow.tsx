import Plus from 'lucide-react-native/icons/plus';
import { LocalizedString } from '../../app/LocalizationUtils';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from './Row';

interface Props {
  title: string;
  onPress: () => void;
}

/** A row of `Rows` that adds something to them: "添加学员". */
export const AddRow = ({ title, onPress }: Props) => (
  <Row left={<Plus {...icon.row} />} onPress={onPress}>
    <Text style={text.row}>{LocalizedString(title)}</Text>
  </Row>
);
