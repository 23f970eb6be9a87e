import type { LucideIcon } from 'lucide-react-native';
import Plus from 'lucide-react-native/icons/plus';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from './Row';

interface Props {
  /** One that says what is added, where there is one. */
  icon?: LucideIcon;
  title: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A row of `Rows` that adds something to them: "添加学员". */
export const AddRow = ({ icon: Icon = Plus, title, ...press }: Props) => (
  <Row left={<Icon {...icon.row} />} {...press}>
    <Text style={text.row}>{title}</Text>
  </Row>
);
