/*
 * Shows one class as a row with its state, its campus and what it has used of the card, and offers
 * to unlink it where that is allowed. The row sends nothing itself: a press and a confirmed unlink
 * go to the callbacks of its owner.
 */
import Unlink from 'lucide-react-native/icons/unlink';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import { IconButton } from '../../app/IconButton';
import { icon } from '../../app/look';
import { type CardCategory, takenText, unitOf } from '../../common/CardCategory';
import { chooseAction } from '../../common/choose';
import type { ClassConsume } from '../StudentCardApi/card';
import { streamState } from '../streamState';
import { ConsumeRow } from './ConsumeRow';

interface Props {
  data: ClassConsume;
  category?: CardCategory;
  /** Classes must be paid with a card: none can be taken off it. */
  bind_card_before_class: boolean;
  onPress: () => void;
  unBindClass: () => void;
}

/** A class that the card pays. Lessons aren't taken off a card for a time: it counts them. */
export function StudentCardDetailBindStreamCell({ data, category, ...props }: Props) {
  const { current_class, org_name, progress_desc, total_used_count = 0 } = data;
  // Decides both the figure and its unit: 12 used on a duration card shows as a plain 12 次课, while
  // other categories go through takenText and unitOf. Without a category no count is shown.
  const isForTime = category === 'duration';
  // One lesson used is enough to keep the class on the card, whatever the setting says.
  const canUnbind = !props.bind_card_before_class && !total_used_count;
  return (
    <ConsumeRow
      icon={current_class?.type === '1v1' ? UserRound : UsersRound}
      name={current_class?.name}
      {...streamState(data)}
      tag={org_name}
      note={progress_desc}
      count={category && (isForTime ? `${total_used_count}` : takenText(total_used_count))}
      unit={isForTime ? '次课' : unitOf(category)}
      button={
        canUnbind && (
          <IconButton
            icon={Unlink}
            look={icon.small}
            label="取消关联"
            onPress={() => chooseAction({ '取消关联（班级不从此课卡扣课）': props.unBindClass })}
          />
        )
      }
      onPress={props.onPress}
    />
  );
}
