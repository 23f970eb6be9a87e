import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ListRow } from '../../common/controls/ListRow';

interface Props {
  title: string;
  count?: number;
  /** Around the count: "过去两周|人未排课". In English only the second part, if any. */
  says: string;
  inEnglish?: string;
  /** Said in place of 0. */
  none?: string;
  /** Something is to be done about them. */
  urgent?: boolean;
  onPress?: () => void;
}

/** How many there are of something, and the way to them. */
export function CountRow({ title, count = 0, says, inEnglish = '', none, urgent, onPress }: Props) {
  const [before, after] = LANGUAGE_IS_EN ? ['', inEnglish] : says.split('|');
  const figure = [text.dayFigure, urgent && count > 0 && { color: color.red }];
  const value =
    !count && none ? (
      LocalizedString(none)
    ) : (
      <>
        {before}
        <Text style={figure}>{count}</Text>
        {after}
      </>
    );
  const lines = LANGUAGE_IS_EN ? 2 : undefined; // there it can be longer than the row
  return <ListRow title={title} value={value} lines={lines} onPress={onPress} />;
}
