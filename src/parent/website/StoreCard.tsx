/*
 * Draws one shop entry whose look hangs on `isOn`: on sale it gets a manage label and normal text,
 * otherwise the description is greyed and ends in a blue call to put something up. That call has
 * no press handler of its own; `onPress` goes to the card.
 */
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';

interface Props {
  title: string;
  /** Something is on sale. */
  isOn?: boolean;
  /** What, in words. */
  desc?: string;
  onPress: () => void;
}

/** What parents can buy on the website. */
export const StoreCard = ({ title, isOn, desc, onPress }: Props) => (
  <Card
    title={title}
    right={isOn && <Text style={text.small}>{LocalizedString('管理')}</Text>}
    onPress={onPress}
  >
    {!!desc && (
      <Text style={isOn ? text.body : styles.off}>
        {isOn ? desc : `${desc}, `}
        {!isOn && <Text style={styles.link}>{'去上架 >'}</Text>}
      </Text>
    )}
  </Card>
);

const styles = StyleSheet.create({
  off: { ...text.body, color: color.mute },
  link: { color: color.blue },
});
