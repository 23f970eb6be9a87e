/*
 * Builds the bar at the foot of a lead's page from the menu and button keys that come with the
 * lead. Small icon actions, a field that opens the writing of a record, and one main button each
 * appear only if their key is there. Presses go to the actions handed in, except calling, which
 * goes straight to callStudent.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Phone from 'lucide-react-native/icons/phone';
import Ticket from 'lucide-react-native/icons/ticket';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, NARROW, text } from '../../app/look';
import { Text } from '../../app/Text';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { callStudent } from '../../students/callStudent';
import type { LeadsDetailInfo } from '../LeadsDetailInfo';
import type { LeadsActions } from './useLeadsActions';

interface Props {
  detail: LeadsDetailInfo;
  actions: LeadsActions;
}

/** What most people come to a lead for: to take it over, or else to call. */
export function LeadsBar({ detail: { leads, view_config = {} }, actions }: Props) {
  const { menu = [], button = [] } = view_config;
  const isNarrow = useWindowDimensions().width < NARROW;
  // Without view_config both lists are empty, so a lead that grants nothing has no bar at all.
  if (!menu.length && !button.length) return null;
  const { student } = leads;
  // The right to call is not enough: there must also be a number to dial.
  const calls = button.includes('call') && !!student.mobiles?.length;
  // Receiving takes the main button. Calling then moves up among the icons; without receiving, it
  // becomes the main button itself.
  const receives = button.includes('receive');
  // One description serves both places, as an icon action and spread into the main button. On a
  // narrow window the main button drops the icon, because its box shrinks from 108 to 72.
  const call = { icon: Phone, title: '打电话', onPress: () => callStudent(student) };
  return (
    <BottomBar
      actions={[
        ...(calls && receives ? [call] : []),
        ...(button.includes('arrange_trial_lesson')
          ? [{ icon: Ticket, title: '试听', onPress: actions.addTrial }]
          : []),
        ...(menu.length
          ? [{ icon: Ellipsis, title: '更多', onPress: () => actions.openMenu(menu) }]
          : []),
      ]}
    >
      {button.includes('add_activity') && (
        <CustomButton style={styles.field} onPress={actions.write}>
          <Text style={styles.hint} numberOfLines={1}>
            写跟进情况～
          </Text>
        </CustomButton>
      )}
      {(receives || calls) && (
        <View style={[styles.first, isNarrow && styles.narrow]}>
          {receives ? (
            <Button title="领取" onPress={actions.receive} />
          ) : (
            <Button {...call} icon={isNarrow ? undefined : Phone} />
          )}
        </View>
      )}
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  field: {
    height: 44,
    flex: 1,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  hint: { ...text.body, color: color.hint },
  first: { width: 108, flexDirection: 'row' },
  narrow: { width: 72 },
});
