/*
 * Shows a stepper whose count can be changed by one or typed in a keyboard sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModal } from '../app/useModal';
import { Card } from '../common/controls/Card';
import { Stepper } from '../common/controls/Stepper';
import { CommonKeyboardInputModal } from '../common/sheet/CommonKeyboardInputModal';

export function Counts() {
  const openModal = useModal();
  // A count of 0 reaches the stepper as undefined. Closing the sheet with no value keeps the old
  // count, but a returned 0 is accepted, because ?? falls back for null and undefined only.
  const [count, setCount] = useState(2);
  return (
    <Card>
      <View style={styles.right}>
        <Stepper
          name="校服"
          count={count || undefined}
          onPlus={() => setCount(count + 1)}
          onMinus={() => setCount(count - 1)}
          onCount={async () =>
            setCount((await openModal(CommonKeyboardInputModal, { count })) ?? count)
          }
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({ right: { alignItems: 'flex-end' } });
