/*
 * Turns the recorded lines of a lead into a list of facts that folds, with the time of creation
 * and, if allowed, a link to complete the record below. The only state is whether the list is
 * open; it changes what is drawn, not what is copied.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, text } from '../../app/look';
import { copyText } from '../../app/NativeUtils/files';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Facts } from '../../common/controls/Facts';
import type { LeadsDetailInfo } from '../LeadsDetailInfo';
import { copiedInfo, infoText } from './infoTexts';

interface Props {
  detail: LeadsDetailInfo;
  /** Left out, the user may not change the record. */
  complete?: () => void;
}

/** So many facts show until the rest is asked for. */
const FOLDED = 3;

/** What is recorded of a lead. A long press copies it. */
export function LeadsInfo({ detail, complete }: Props) {
  const { leads, student_info_list: lines = [] } = detail;
  const [isOpen, setOpen] = useState(false);
  // Lines whose text comes out empty are dropped before counting, so the fold depends on the facts
  // that can be seen. Of 5 lines with 1 empty, 4 facts remain: 3 show, and the chevron opens the
  // last.
  const facts = lines.map((line) => [line.title, infoText(line)]).filter(([, said]) => said);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  function copy() {
    // Takes the unfiltered lines and the tags, so folded facts are copied as well.
    copyText(copiedInfo(lines, leads.student.tags), '复制成功');
  }
  // Object.fromEntries keeps one value per title, so two lines of the same title would show as one
  // fact with the later value, though the count for folding has both. Exactly 3 facts all show,
  // without a chevron.
  return (
    <View>
      <View style={[layout.hairline, styles.over]} />
      <Pressable onLongPress={copy}>
        <Facts facts={Object.fromEntries(isOpen ? facts : facts.slice(0, FOLDED))} />
      </Pressable>
      {facts.length > FOLDED && (
        <CustomButton
          style={styles.fold}
          hideShadowView
          hitSlop={8}
          accessibilityLabel={isOpen ? '收起' : '展开'}
          onPress={() => setOpen(!isOpen)}
        >
          <Chevron {...icon.small} color={color.mute} />
        </CustomButton>
      )}
      <View style={[layout.hairline, facts.length <= FOLDED && styles.under]} />
      <View style={styles.end}>
        <View style={styles.created}>
          <Text style={styles.time}>
            创建时间:{formatTime(leads.create_time, 'YYYY年MM月DD日')}
          </Text>
          <Text style={styles.time}>{formatTime(leads.create_time, 'HH:mm:ss')}</Text>
        </View>
        {complete && (
          <CustomButton style={styles.complete} hideShadowView hitSlop={12} onPress={complete}>
            <Text style={styles.blue}>完善信息</Text>
            <Arrow color={color.blue} />
          </CustomButton>
        )}
      </View>
    </View>
  );
}

/**
 * The margin under stands in for the chevron's row when there is none, to keep the facts off the
 * hairline. The negative margin of end draws the last row down into the space at the card's foot.
 */
const styles = StyleSheet.create({
  over: { marginVertical: 14 },
  under: { marginTop: 14 },
  fold: { height: 32, alignItems: 'center', justifyContent: 'center' },
  end: { minHeight: 44, marginBottom: -16, gap: 8, flexDirection: 'row', alignItems: 'center' },
  created: { flex: 1, columnGap: 4, flexDirection: 'row', flexWrap: 'wrap' },
  time: { ...text.caption, color: color.ink2 },
  complete: { gap: 2, flexDirection: 'row', alignItems: 'center' },
  blue: { ...text.bodyName, color: color.blue },
});
