import { get, LOADING, type Loading, post } from '../../app/api';
import type { CardType } from '../../cards/CardType';
import type { MoveOutInfo } from '../../cards/StudentCardApi/moving';
import type { CardCategory } from '../../common/CardCategory';
import type { SentSundries, SundrySelection } from '../../sundries/SundrySelection';
import type { SentAchievement, SentCommission } from '../attribution/Attribution';
import type { Discount } from '../Discount';
import type { SentNote } from '../note/Note';
import type {
  AchievementType,
  OrderHeader,
  OrderSundries,
  StudentOrderItem,
} from '../StudentOrder';
