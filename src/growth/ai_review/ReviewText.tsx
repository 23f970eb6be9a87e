/*
 * Wraps the long text field of a review with a length count and, if the loaded config allows it, a
 * button that opens the AI sheet. The text itself is owned by the parent: it comes in as `value`,
 * goes to the sheet as the draft, and a text taken there goes back through `onChange`.
 */
import Sparkles from 'lucide-react-native/icons/sparkles';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, type TextInputInstance, type TextInputProps, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { LongText } from '../../common/form/LongText';
import { useLoad } from '../../common/load/useLoad';
import { AIReviewBottomSheet } from './AIReviewBottomSheet';
import { type AiScene, getAiReviewConfig } from './AiReviewApi';

interface Props extends Pick<TextInputProps, 'selection' | 'onSelectionChange' | 'onBlur'> {
  ref?: Ref<TextInputInstance>;
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  /** Where the AI helps. */
  aiPlaceholder?: string;
  /** What the AI is told of it. */
  scene: AiScene;
  contextId: number;
  studentId?: number;
  above?: ReactNode;
  /** Its attachments. */
  children?: ReactNode;
}

/** The text of a review, with its length. Where the org allows it, the AI helps with the words. */
export function ReviewText({
  scene,
  contextId,
  studentId,
  aiPlaceholder,
  children,
  ...input
}: Props) {
  // Both also remain in `input`, as the field below needs them too.
  const { value, onChange } = input;
  const openModal = useModal();
  const { data } = useLoad(getAiReviewConfig, { again: false });
  // Undefined until the config is there, so the field begins without the button and with its
  // ordinary placeholder.
  const helps = data?.can_ai_review;

  const polish = async () => {
    const about = { scene, contextId, studentId, userDraft: value };
    const taken = await openModal(AIReviewBottomSheet, about);
    // The taken text replaces the whole value instead of being appended. Leaving the sheet with
    // nothing keeps what was typed.
    if (taken) onChange(taken);
  };
  // The placeholder must follow the spread to win over the one within `input`. The count is in
  // UTF-16 units: '你好' gives 2, and so does a single emoji such as 😀.
  return (
    <LongText {...input} placeholder={(helps && aiPlaceholder) || input.placeholder}>
      <View style={styles.foot}>
        <Text style={text.caption}>已输入{value.length}字</Text>
        {helps && (
          <CustomButton style={styles.polish} onPress={polish}>
            <Sparkles {...icon.small} size={18} color={color.blue} />
            <Text style={styles.title}>AI润色</Text>
          </CustomButton>
        )}
      </View>
      {children}
    </LongText>
  );
}

const styles = StyleSheet.create({
  foot: {
    height: 44,
    paddingHorizontal: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  polish: { height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.bodyName, color: color.blue },
});
