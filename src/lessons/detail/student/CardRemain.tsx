import { use, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { LessonStudent } from '../../LessonStudent';
import { AskCardRemain } from '../useCardRemain';

/**
 * What is left on a student's card. The roll call comes without it: it is asked for when the row is
 * drawn, and after a reload the old text stays until the new one is there.
 */
export function CardRemain({ student }: { student: LessonStudent }) {
  const ask = use(AskCardRemain);
  const [told, setTold] = useState(student);
  const isTold = student.remain_desc !== undefined;
  if (isTold && told !== student) setTold(student);
  useEffect(() => {
    if (!isTold) ask(student);
  }, [isTold, student, ask]);

  const { remain_desc, need_renew } = isTold ? student : told;
  const desc = student.card_terminated ? '课卡已终止' : remain_desc;
  const warns = student.card_terminated || need_renew;
  return !!desc && <Text style={[styles.desc, warns && styles.warns]}>{desc}</Text>;
}

const styles = StyleSheet.create({
  desc: { ...text.small, color: color.mute },
  warns: { color: color.red },
});
